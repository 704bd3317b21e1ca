namespace Brambletown.Game;

/// <summary>
/// The button of a parking lift with three decks. A tap lowers them all by one: the loading deck sinks into the pit, and the one from
/// the pit comes in from above. <c>scriptParams</c> are the world's y of the loading, the lower and the upper deck.
/// </summary>
[ScriptType(ItemScriptTypeConst.LIFT_PARK_CONTROL), Saves(AttributeName.STRING_PARAM), Needs("Model/Front/Up", "Model/Front/Down")]
public class LiftParkControlItem : BaseItem, IRemoteTarget
{
    /// <summary>The ids of the decks from the bottom up, before the first move.</summary>
    public const string FirstOrder = "s96liftpark1,s96liftpark2,s96liftpark3";

    const string SwingId = "s96liftswing";

    /// <summary>Units a second, and how long a card presses the button.</summary>
    const float Speed = 1, BlinkTime = 0.2f;

    readonly ParkLiftSwing swing = new();

    /// <summary>The lower, the loading and the upper deck; none if one is missing.</summary>
    BaseItem[] decks = [];
    float park1PosY, park2PosY, park3PosY;
    Node btn = null!;
    Countdown blink;

    public bool isMove { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        btn = Child("Front");
        ShowsAnyPress(btn);
        (park2PosY, park1PosY, park3PosY) = (Params.Number(0), Params.Number(1), Params.Number(2));
    }

    public override void ResetState()
    {
        base.ResetState();
        var ids = (archiveData.stringParam == "" ? FirstOrder : archiveData.stringParam).Split(',');
        if (ids.Distinct().Select(Partner<BaseItem>).ToArray() is not [{ } lower, { } loading, { } upper])
        {
            LogBadData("the place lacks one of the three decks", text: "错误，无法获取所有平台！");
            return;
        }
        foreach (var deck in (ReadOnlySpan<BaseItem>)[lower, loading, upper]) deck.archiveData.resetPlace = false;
        SetOrder(lower, loading, upper);
        PutDecksAtRest();
    }

    void SetOrder(BaseItem lower, BaseItem loading, BaseItem upper)
    {
        decks = [lower, loading, upper];
        archiveData.stringParam = string.Join(',', decks.Select(deck => deck.itemData.id));
        foreach (var deck in decks) deck.SetPlatformColliderEnable(deck != lower);
    }

    /// <summary>What is parked in the pit is hidden with its platform, so that no finger finds it through the floor.</summary>
    void PutDecksAtRest()
    {
        decks[0].SetPositionY(park1PosY);
        decks[1].SetPositionY(park2PosY);
        decks[2].SetPositionY(park3PosY);
        decks[0].SetPlatformEnabled(false);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isMove || decks is not [var lower, var loading, var upper])
        {
            Sound(AudioConst.ERROR);
            return;
        }
        lower.SetPlatformEnabled(true);
        lower.SetPositionY(upper.GetPosition().Y + park2PosY - park1PosY);
        SetOrder(loading, upper, lower);
        isMove = true;
        swing.Start();
        Sound(AudioConst.BTN_1);
        PlayAudio(AudioConst.LIFT_PARK_1, isLoop: true);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isMove) DownAnim();
        if (swing.Step()) Partner<BaseItem>(SwingId)?.SetLocalRotationZ(swing.Angle);
        if (blink.Ends()) btn.SetBtnState(false);
    }

    void DownAnim()
    {
        foreach (var deck in decks) deck.SetPositionY(deck.GetPosition().Y - Speed * Clock.FrameTime);
        if (decks[1].GetPosition().Y > park2PosY) return;
        isMove = false;
        PutDecksAtRest();
        swing.Settle();
        PlayAudio(AudioConst.LIFT_PARK_2, isLoop: false);
    }

    /// <summary>A card only beeps: the decks stay.</summary>
    public void SwipeCard()
    {
        blink.Start(BlinkTime);
        btn.SetBtnState(true);
        Sound(AudioConst.DI);
    }

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.LiftParkCard) return RemoteAnswer.Ignored;
        SwipeCard();
        return RemoteAnswer.Done;
    }
}
