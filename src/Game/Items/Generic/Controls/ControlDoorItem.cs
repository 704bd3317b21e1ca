namespace Brambletown.Game;

/// <summary>
/// The keeper of a door that no finger opens: "door|button,button". When the last of its buttons goes on, the ground trembles,
/// the view glides to the door and that opens, while nothing can be touched. A button that goes off shuts it again.
/// </summary>
[ScriptType(ItemScriptTypeConst.CONTROL_DOOR)]
public class ControlDoorItem : BaseItem
{
    /// <summary>A trembles, B glides, C waits, D lets the door open, E lingers.</summary>
    public enum AnimStage { Static, A, B, C, D, E }

    const float TrembleTime = 1, WaitTime = 0.2f, LingerTime = 0.6f, GlideSpeed = 2, NearEnough = 0.04f;

    readonly Dictionary<string, bool> btnStateDic = [];
    string doorId = "";
    Stages<AnimStage> opening;

    /// <summary>Where the view would be in a place without ends, so the glide also arrives at a door in a corner.</summary>
    float curCameraX, targetCameraX;

    public AnimStage animStage => opening.Now;

    ContainerCItem? Door => Partner<ContainerCItem>(doorId);

    public override void ResetState()
    {
        base.ResetState();
        doorId = Params.Split('|').Text(0);
        if (Door is not { } door) return;
        door.SetColliderEnabled(false);
        foreach (var id in Params.Split('|').Piece(1).Texts())
        {
            if (Partner<ControlButtonStateBItem>(id) is not { } button || !btnStateDic.TryAdd(id, button.IsOn)) continue;
            button.OnButtonStateChange += OnButtonStateChange;
            button.clrDoorItem = this;
        }
    }

    public bool CanChangeBtnState() => animStage == AnimStage.Static && Door is { isPlayAnim: false };

    public void UpdateDoorState(bool isOpen)
    {
        if (Door is not { isPlayAnim: false } door) return;
        if (isOpen) door.Open();
        else door.Close();
    }

    public void OnButtonStateChange(string id, bool state)
    {
        if (Door is not { } door) return;
        btnStateDic[id] = state;
        if (btnStateDic.ContainsValue(false)) UpdateDoorState(false);
        else BeginOpening(door);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (animStage == AnimStage.Static) return;
        switch (opening.Step())
        {
            case AnimStage.A when opening.Time >= TrembleTime: opening.Go(AnimStage.B); break;
            case AnimStage.B: Glide(); break;
            case AnimStage.C when opening.Time >= WaitTime:
                opening.Go(AnimStage.D);
                UpdateDoorState(true);
                break;
            case AnimStage.D when Door is not { isPlayAnim: true }: opening.Go(AnimStage.E); break;
            case AnimStage.E when opening.Time >= LingerTime: EndOpening(); break;
        }
    }

    public override void DestroySelf()
    {
        if (animStage != AnimStage.Static) EndOpening();
        base.DestroySelf();
    }

    void BeginOpening(BaseItem door)
    {
        opening.Go(AnimStage.A);
        (curCameraX, targetCameraX) = (CameraManager.Instance.GetPosition().X, door.GetPosition().X);
        TakeOver(true);
        PlayAudio(itemData.quicklyClickSound?.FirstOrDefault(), isLoop: false);
    }

    void Glide()
    {
        curCameraX = float.Lerp(curCameraX, targetCameraX, MathF.Min(1, GlideSpeed * Clock.FrameTime));
        CameraManager.Instance.SetPositionX(curCameraX);
        if (MathF.Abs(curCameraX - targetCameraX) < NearEnough) opening.Go(AnimStage.C);
    }

    void EndOpening()
    {
        opening.Go(AnimStage.Static);
        TakeOver(false);
        StopAudio();
    }

    static void TakeOver(bool val)
    {
        CameraManager.Instance.IsShake(val);
        GlobalEventSystem.Fire(new(GameEvent.CAN_TOUCH_UI, !val));
        GlobalEventSystem.Fire(new(GameEvent.CAN_TOUCH_SCENE, !val));
    }
}
