namespace Brambletown.Game;

/// <summary>
/// Swallows a coin, shakes, and lets it zigzag down between two walls. The slot that it lands in says which of the four
/// <c>createIds</c> falls out. The coin is gone even when no prize is left.
/// </summary>
[ScriptType(ItemScriptTypeConst.COIN_MACHINE)]
[Needs("Model/Coin", "Model/MultiAnima", "Model/YellowLight", "Model/CreatePoint")]
public class CoinMachineItem : BaseItem
{
    public enum Stage { Static, Shake, Fall, Bounce, Rest }

    public const string COIN_ID = "item1030";

    const float SHAKE_INTERVAL = 0.04f, MAX_SHAKE_ANGLE = 0.2f;
    const float StartX = 0.01f, START_POSY = 3.02f, LeftWall = -0.51f, RightWall = 0.58f, LowestEnd = 1.14f, HighestEnd = 1.214f;

    /// <summary>In units a frame, and what a second adds to that.</summary>
    const float StartSpeed = 0.01f, SpeedGain = 0.1f;

    const float BounceSpeed = 5, BounceTime = 1, RestTime = 1, PrizeDrop = 0.7f;

    /// <summary>The borders between the slots.</summary>
    static readonly float[] ranges = [-0.316f, 0.021f, 0.365f];

    Node coinTrans = null!, multiLight = null!, yellowLight = null!;
    MachineTremor tremor = null!;
    Stages<Stage> stages;
    BaseItem? coinItem;
    Vector2 dir;
    float speed, endPos;

    public Stage stage => stages.Now;

    /// <summary>The slot of a coin at this x, from 0 at the left. A border belongs to the slot on its left.</summary>
    public static int CalWiningRange(float x) => ranges.Count(border => x > border);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (coinTrans, multiLight, yellowLight) = (Child("Coin"), Child("MultiAnima"), Child("YellowLight"));
        tremor = new(Child(""), maxAngle: MAX_SHAKE_ANGLE, interval: SHAKE_INTERVAL);
        coinTrans.Active = false;
        ShowPlaying(false);
    }

    public override bool CanPlaceItem(BaseItem? item) => stage == Stage.Static && item?.itemData.id == COIN_ID;

    /// <summary>Also after loading: a coin that was saved in the slot gets its game.</summary>
    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (stage != Stage.Static || IsOnlyShown) return true;
        coinItem = item;
        SetChildsColliderEnabled(false);
        coinTrans.Active = false;
        stages.Go(Stage.Shake);
        tremor.Start();
        ShowPlaying(true);
        Sound(AudioConst.COIN_MACHINE_1);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (item == coinItem) coinItem = null;
    }

    public override void LateTick()
    {
        base.LateTick();
        switch (stages.Step())
        {
            case Stage.Shake:
                tremor.Step();
                if (tremor.Faded >= 1) StartFall();
                break;
            case Stage.Fall:
                Fall();
                break;
            case Stage.Bounce:
                var time = stages.Progress(BounceTime);
                coinTrans.SetLocalY(endPos + BounceSpeed * time * (1 - time));
                if (time >= 1) stages.Go(Stage.Rest);
                break;
            case Stage.Rest when stages.Time >= RestTime:
                stages.Go(Stage.Static);
                CreateGift(CalWiningRange(coinTrans.LocalPosition.X));
                ShowPlaying(false);
                break;
        }
    }

    void ShowPlaying(bool isPlaying)
    {
        ShowEither(isPlaying, multiLight, yellowLight);
        Hum(AudioConst.COIN_MACHINE_2, on: isPlaying);
    }

    /// <summary>The machine's own picture of a coin takes over from the item.</summary>
    void StartFall()
    {
        tremor.Stop();
        coinItem?.RemoveSelf();
        var angle = float.DegreesToRadians(Chance.Range(0, 2) == 0 ? Chance.Range(185, 220) : Chance.Range(320, 350));
        (dir, speed, endPos) = (new(MathF.Cos(angle), MathF.Sin(angle)), StartSpeed, Chance.Range(LowestEnd, HighestEnd));
        coinTrans.SetLocalXY(new Vector2(StartX, START_POSY));
        coinTrans.Active = true;
        stages.Go(Stage.Fall);
    }

    void Fall()
    {
        speed += SpeedGain * Clock.FrameTime;
        var at = coinTrans.LocalPosition.XY + speed * dir;
        if (at.X is <= LeftWall or >= RightWall) dir.X = -dir.X;
        coinTrans.SetLocalXY(new Vector2(Math.Clamp(at.X, LeftWall, RightWall), MathF.Max(at.Y, endPos)));
        if (at.Y <= endPos) stages.Go(Stage.Bounce);
    }

    void CreateGift(int idx)
    {
        if (MakePrize(idx) is not { } prize) return;
        prize.DropDown(prize.GetPosition().XY - new Vector2(0, PrizeDrop));
        Effect(EffectConst.EXPLODE_1, prize.GetPosition(), seconds: 2, up: 0.4f);
        Sound(AudioConst.EXPLODE);
    }
}
