namespace Brambletown.Game;

/// <summary>
/// An oven that only pretends: it smokes while something is in it, and counts down from thirty each time that its door is shut
/// on something. Nothing browns.
/// </summary>
[ScriptType(ItemScriptTypeConst.BURN_BOX_C), Saves(AttributeName.FLOAT_PARAM_1)]
[Needs("Model/Open/Efc", "Model/Close/Efc", "Model/Close/Num/0", "Model/Close/Num/3")]
public class BurnBoxCItem : DoorCookerItem
{
    const float MAX_TIME = 30, Idle = -1;
    const int ClosePoint = 0, OpenPoint = 1;

    Node closeTrans = null!;
    Digits digits = null!;

    /// <summary>The seconds that are left.</summary>
    public float timer { get => archiveData.floatParam1; private set => archiveData.floatParam1 = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        SetTime(MathF.Truncate(timer));
    }

    protected override SmokePoints FindSmokePoints() => new(this, [Child("Close/Efc"), Child("Open/Efc")]);

    protected override void FindParts()
    {
        closeTrans = Child("Close");
        FeelLike(closeTrans);
        closeTrans.GetComponent<BoxCollider>()?.Enabled = false;
        frontMask = model?.Find("Open/Front");
        digits = DigitsOn("Close/Num");
    }

    protected override void ShowDoor()
    {
        closeTrans.Active = !IsOpen;
        ShowHeat();
    }

    protected override void OnDoorTapped()
    {
        // Here even an empty holder counts.
        var isLoaded = childItems.Count > 0;
        ChangeState(isLoaded ? BurnState.Burn : BurnState.Normal);
        if (!IsOpen) SetTime(isLoaded ? MAX_TIME : Idle);
    }

    protected override void LateUpdateChildItems()
    {
        if (timer > 0 && IsHot && !IsOpen) SetTime(timer - Clock.FrameTime);
    }

    protected override void ShowHeat()
    {
        smoke.Show(ClosePoint, IsHot && !IsOpen);
        smoke.Show(OpenPoint, IsHot && IsOpen);
    }

    void SetTime(float seconds)
    {
        timer = seconds;
        digits.ShowTime(Math.Max((int)seconds, 0));
    }
}
