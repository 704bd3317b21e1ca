namespace Brambletown.Game;

/// <summary>A grown-up who sits here pulls a bar down, and the weights go up.</summary>
[ScriptType(ItemScriptTypeConst.LAT_PULLDOWN_MACHINE), Needs("Model/Front/Pullbar", "Model/Front/LineFront")]
public class LatPulldownMachineItem : WeightStackItem
{
    /// <summary>The cable is tied so far above the bar's 0,0.</summary>
    const float HookHeight = 0.7829757f;

    Node pullbar = null!;
    SpriteRenderer lineFront = null!;
    float pullBarMaxPos;

    protected override Hand.State Arms => Hand.State.FITNESS_2;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        pullbar = Child("Front/Pullbar");
        lineFront = Child<SpriteRenderer>("Front/LineFront");
        pullBarMaxPos = Child("MPullPoint").LocalPosition.Y;
    }

    public override bool CanSit(BaseItem item) => CanPlayAnim() && CanAttatchItem(item);

    protected override void SetProgress(float val)
    {
        var y = pullbar.LocalPosition.Y - SetWeightPlates(val);
        pullbar.SetLocalY(y);
        StretchSprite(lineFront, pullBarMaxPos - y - HookHeight);
    }
}
