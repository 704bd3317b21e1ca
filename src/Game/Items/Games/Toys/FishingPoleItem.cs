/*
 * Keeps two things apart: whether the pole is out, which is saved, and whether the bait shows,
 * which is worked out when its parent changes. Opening it doesn't bring out the bait by itself,
 * but closing it hides the bait at once. While the bait shows, LateTick lets it chase the point
 * below the tip in world space, so it lags behind the moving hand.
 */
namespace Brambletown.Game;

/// <summary>A fishing pole that a tap pulls out or pushes together. Taken into a hand while it is out, it trails its bait on a line.</summary>
[ScriptType(ItemScriptTypeConst.FISHING_POLE), Saves(AttributeName.STATE), Silent(Hook.PlayQuicklyClickSound)]
[Needs("Model/Open", "Model/Close", "Model/Bait", "Model/Rope", "Model/BaitPoint")]
public class FishingPoleItem : BaseItem
{
    public enum State { Close, Open }

    const float LineLength = 2;

    Node bait = null!, rope = null!, baitPoint = null!;

    /// <summary>Where the bait is in the world.</summary>
    Vector2 curPoint;

    public State state => (State)archiveData.state;

    public bool isShowBait => bait.Active;

    Vector2 BelowTip => baitPoint.Position.XY - new Vector2(0, LineLength);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (bait, rope, baitPoint) = (Child("Bait"), Child("Rope"), Child("BaitPoint"));
        IsShowBait(false);
        SetState(state);
    }

    public void SetState(State val)
    {
        archiveData.state = (int)val;
        FeelLike(ShowEither(val == State.Open, Child("Open"), Child("Close")));
        if (val != State.Open) IsShowBait(false);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        SetState(state == State.Open ? State.Close : State.Open);
        Sound(AudioConst.BTN_1);
    }

    protected override void OnParentChange(bool updatePosition) => IsShowBait(state == State.Open && !InStorageBox() && IsHeld);

    public override void SetLayer(int layer, int mapId)
    {
        base.SetLayer(layer, mapId);
        // SetState also hides bait and rope, so none of the line shows in the box.
        if (InStorageBox()) SetState(State.Close);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isShowBait) UpdateBaitPos();
    }

    void IsShowBait(bool val)
    {
        // Only on the change from hidden to shown does the bait start right below the tip; a
        // repeated call while it shows doesn't make it jump.
        if (val && !isShowBait)
        {
            curPoint = BelowTip;
            UpdateBaitPos();
        }
        bait.Active = rope.Active = val;
    }

    void UpdateBaitPos()
    {
        // Up to 2 units away it moves at 1.4 * 4 = 5.6 units a second; beyond that the speed grows
        // with the distance, so at 3 units it is 8.4.
        var speed = 1.4f * MathF.Max(2 * Vector2.Distance(curPoint, BelowTip), 4);
        curPoint = MathUtil.Toward(curPoint, BelowTip, speed * Clock.FrameTime);
        bait.SetXY(curPoint);
        bait.PointTop(baitPoint.Position.XY - curPoint);
    }
}
