namespace Brambletown.Game;

/// <summary>
/// A fairy who comes out once all her stands (<see cref="PlaySpineCItem"/>) are filled, dances from then on, and goes back when one
/// is emptied. "scriptParams" has the ids of the stands and, after a "|", her entrance and her dances. The row's tap sounds
/// are for the entrance, the light and the fanfare.
/// </summary>
/// <remarks>
/// Nothing can be touched during the show. The skeletons "LightAnim" and "FogAnim" give its cues, by the events "lightOff",
/// "lightOn" and "girlShow".
/// </remarks>
[ScriptType(ItemScriptTypeConst.PLAY_SPINE_D), Silent(Hook.PlayQuicklyClickSound)]
[Needs("Model/Spine", "Model/LightAnim", "Model/FogAnim")]
public class PlaySpineDItem : BaseItem
{
    /// <summary>A waits, B brings the camera, C waits again, D is the show, and E a last wait.</summary>
    public enum AnimStage { Static, A, B, C, D, E }

    const int ShowSound = 0, LightSound = 1, Fanfare = 2;
    const float Darkness = 0.95f;
    const string EntranceCue = "girlShow";

    readonly Dictionary<string, PlaySpineCItem?> itemDic = [];
    readonly Spectacle spectacle = new();
    QvAnimation anim = null!;
    SkeletalAnimation lightAnim = null!, fogAnim = null!;
    string showAnimName = "";
    string[] animNames = [];
    Stages<AnimStage> animStage;
    bool isShowing, isDark;

    public StateEnum curState { get; private set; }

    /// <summary>A stand that is missing counts as empty.</summary>
    bool AreAllFull => itemDic.Count > 0 && itemDic.Values.All(holder => holder?.curState == StateEnum.Open);

    Action DanceOn => field ??= OnCompleteCallBack;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = new(Child<SkeletalAnimation>("Spine"));
        anim.GotoFirstFrame();
        (lightAnim, fogAnim) = (Child<SkeletalAnimation>("LightAnim"), Child<SkeletalAnimation>("FogAnim"));
        lightAnim.State?.Event += StateEvent;
        fogAnim.State?.Event += StateEvent;
    }

    public override void ResetState()
    {
        base.ResetState();
        ForgetHolders();
        var groups = Params.Split('|');
        var names = groups.Piece(1).Names();
        (showAnimName, animNames) = (names[0], names[1..]);
        foreach (var id in groups.Piece(0).Texts().Distinct())
        {
            var holder = itemDic[id] = Partner<PlaySpineCItem>(id);
            holder?.OnAttachItem += OnTargetAttachItem;
        }
        curState = AreAllFull ? StateEnum.Open : StateEnum.Close;
        if (curState == StateEnum.Open) OnCompleteCallBack();
        else anim.GotoFirstFrame(showAnimName);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (animStage.Now == AnimStage.Static) return;
        switch (animStage.Step())
        {
            case AnimStage.A when animStage.Time >= 1: animStage.Go(AnimStage.B); break;
            case AnimStage.B when spectacle.Glide(): animStage.Go(AnimStage.C); break;
            case AnimStage.C when animStage.Time >= 0.2f: StartFogAndLight(); break;
            case AnimStage.D when !isShowing: animStage.Go(AnimStage.E); break;
            case AnimStage.E when animStage.Time >= 0.5f: EndShow(); break;
        }
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (curState == StateEnum.Close || animNames.Length == 0) return;
        anim.Play(animNames[(Array.IndexOf(animNames, anim.GetCurAnimName()) + 1) % animNames.Length], OnCompleteCallBack);
        Sound(AudioConst.BTN_1);
    }

    public override void DestroySelf()
    {
        BreakOff();
        SetAllItemsCollEnabled(true);
        ForgetHolders();
        base.DestroySelf();
    }

    void OnTargetAttachItem(string id, bool isAttach) => UpdateState();

    void UpdateState()
    {
        var wanted = AreAllFull ? StateEnum.Open : StateEnum.Close;
        if (wanted == curState) return;
        curState = wanted;
        SetAllItemsCollEnabled(false);
        if (wanted == StateEnum.Open) StartShow();
        else Withdraw();
    }

    void StartShow()
    {
        isShowing = true;
        animStage.Go(AnimStage.A);
        spectacle.Begin(at: this);
        PlayAudio(itemData.quicklyClickSound?.ElementAtOrDefault(Fanfare), isLoop: false);
    }

    void StartFogAndLight()
    {
        animStage.Go(AnimStage.D);
        var (fog, light) = (fogAnim.PlayAnim("action", loop: false), lightAnim.PlayAnim("animation", loop: false));
        if ((fog?.TimeOf(EntranceCue) ?? light?.TimeOf(EntranceCue)) != null) return;
        // She would wait for ever, and the player with her.
        LogBadData($"neither the fog nor the light has the event \"{EntranceCue}\"");
        MakeEntrance();
    }

    void StateEvent(TrackEntry entry, KeyedEvent cue)
    {
        if (curState == StateEnum.Close) return;
        switch (cue.name)
        {
            case "lightOff": Darken(true); break;
            case "lightOn":
                Sound(itemData.quicklyClickSound, at: LightSound);
                Darken(false);
                break;
            case EntranceCue: MakeEntrance(); break;
        }
    }

    void MakeEntrance() => PlayShowAnim(isReversed: false, OnCompleteCallBack);

    void Withdraw()
    {
        BreakOff();
        PlayShowAnim(isReversed: true, () => SetAllItemsCollEnabled(true));
    }

    /// <summary>An animation that she lacks is logged, and is over at once.</summary>
    void PlayShowAnim(bool isReversed, Action onComplete)
    {
        if (isReversed) anim.PlayReversed(showAnimName, onComplete);
        else anim.Play(showAnimName, onComplete);
        Sound(itemData.quicklyClickSound, at: ShowSound);
        if (anim.GetCurAnimName() == "") onComplete();
    }

    void OnCompleteCallBack()
    {
        if (isShowing) SetAllItemsCollEnabled(true);
        isShowing = false;
        if (animNames.Length > 0) anim.Play(Chance.Pick(animNames), DanceOn);
    }

    /// <summary>A show that can't come to its end gives the touches and the light back.</summary>
    void BreakOff()
    {
        Darken(false);
        isShowing = false;
        if (animStage.Now != AnimStage.Static) EndShow();
    }

    void EndShow()
    {
        animStage.Go(AnimStage.Static);
        Spectacle.End();
    }

    void Darken(bool on)
    {
        if (on == isDark) return;
        isDark = on;
        LightManager.Instance.SetSpecifySceneLight(on, LightManager.minSceneLightColor * new Color(Darkness, Darkness, Darkness, Darkness));
    }

    void SetAllItemsCollEnabled(bool val)
    {
        foreach (var holder in itemDic.Values)
            if (holder is { isDestroy: false }) holder.SetAllCollidersEnabled(val);
    }

    void ForgetHolders()
    {
        foreach (var holder in itemDic.Values) holder?.OnAttachItem -= OnTargetAttachItem;
        itemDic.Clear();
    }
}
