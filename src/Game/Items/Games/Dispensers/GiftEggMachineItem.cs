namespace Brambletown.Game;

/// <summary>
/// A glass full of eggs. A tap turns its crank and shakes it, and then one of them lies in its tray: a capsule of
/// <c>changeIds</c> with a prize of <c>createIds</c> inside. There is an egg less on show for each prize that exists.
/// </summary>
[ScriptType(ItemScriptTypeConst.GIFT_EGG_MACHINE), Needs("Model/Front/GiftEgg", "Model/Front/Pole", "Model/CreatePoint")]
public class GiftEggMachineItem : BaseItem
{
    const float MAX_SHAKE_ANGLE = 1, CrankTime = 0.5f, CrankAngle = 90, LeverAngle = -30, MostRattle = 0.02f, HalfAnEgg = 0.36f;
    const double BeforeFront = 0.0025;

    /// <summary>Where eggs lie, seen from "CreatePoint": side by side and the outer ones farther back, so that none hides another.</summary>
    static readonly Vector2[] TraySpots =
        [new(-0.08f, 0), new(0.24f, 0.03f), new(-0.4f, 0.08f), new(0.4f, 0.08f), new(-0.24f, 0.03f), new(0.08f, -0.03f)];

    Node[] giftEggs = [];
    Node pole = null!;
    MachineTremor tremor = null!;
    Countdown cranking;
    float turnedAngle;

    int EggsLeft => giftEggs.Length - archiveData.createIndexs.Count;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        giftEggs = [.. Child("Front/GiftEgg").Children.Where(slot => slot.ChildCount > 0).Select(slot => slot.Children[0])];
        pole = Child("Front/Pole");
        turnedAngle = Params.Whole == "1" ? LeverAngle : CrankAngle;
        tremor = new(Child(""), maxAngle: MAX_SHAKE_ANGLE);
    }

    public override void ResetState()
    {
        base.ResetState();
        UpdateGiftEgg();
    }

    protected override void OnProductsChange() => UpdateGiftEgg();

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (tremor.Now != MachineTremor.Stage.Static) return;
        Sound(EggsLeft > 0 ? AudioConst.BTN_1 : AudioConst.ERROR);
        if (EggsLeft <= 0) return;
        tremor.Start();
        cranking.Start(CrankTime);
        PlayAudio(AudioConst.GIFT_EGG_MACHINE_1, isLoop: false);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (tremor.Now == MachineTremor.Stage.Static) return;
        cranking.Ends();
        pole.SetLocalRotationZ(turnedAngle * (1 - MathF.Abs(2 * cranking.Progress - 1)));
        if (tremor.Step()) ShakeGiftEgg(tremor.shakeRange, tremor.rotateAngle);
        if (tremor.BeginsToFade && EggsLeft > 0) CreateGiftEgg();
        if (tremor.Faded < 1) return;
        tremor.Stop();
        ShakeGiftEgg(0, 0);
    }

    public void UpdateGiftEgg()
    {
        for (var i = 0; i < giftEggs.Length; i++) giftEggs[i].Active = i < EggsLeft;
    }

    public void ShakeGiftEgg(float shakeRange, float angle)
    {
        foreach (var egg in giftEggs)
        {
            egg.Parent.SetLocalRotationZ(2 * angle);
            new Jitter(egg, rest: Vector2.Zero).Jump(MostRattle * shakeRange);
        }
    }

    Vector2 OnModel(Vector2 spot) => Child("CreatePoint").LocalPosition.XY + spot;

    bool IsFree(Vector2 spot) => !childItems.Any(egg => Vector2.Distance(egg.Node.LocalPosition.XY, OnModel(spot)) < 0.02f);

    /// <summary>The eggs are the limit, not the row's amount. Without a capsule the prize comes bare.</summary>
    void CreateGiftEgg()
    {
        var at = Child("CreatePoint").Position;
        if (PrizeId(Chance.Range(0, itemData.createIds?.Length ?? 0)) is not { } id) return;
        if (Scene.Instance.CreateItem(id, at.X, at.Y) is not { } prize) return;
        AddCreateItem(prize);
        var egg = itemData.changeIds is { Length: > 0 } capsules ? PackingBoxItem.Around(prize, Chance.Pick(capsules)) : prize;
        var spot = OnModel(TraySpots.FirstOrDefault(IsFree));
        if (AttachProduct(egg))
        {
            egg.SetLocalPosition(spot.X, spot.Y);
            // The lower ones are drawn before the others.
            egg.ResetArchiveDataPosition();
        }
        depthSystem.SortBaseNode();
        Bang(at with { Z = Child("Front").Depth }, up: HalfAnEgg, BeforeFront);
    }
}
