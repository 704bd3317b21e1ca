namespace Brambletown.Game;

/// <summary>
/// A scanner for the belly. Whoever lies in it and eats can be watched on its screen, the place's <see cref="BodyScannerDisplayerItem"/>:
/// "BtnGame1" shows a pill in the stomach, "BtnGame2" the way of all food. The chosen button has its "Sprite".
/// </summary>
[Saves(AttributeName.STATE), Needs("Model/BtnGame1/Sprite", "Model/BtnGame2/Sprite")]
public class BodyScannerItem : BaseItem
{
    public enum State { Game1, Game2 }

    const float SparkleHeight = 0.7f, SparkleTime = 3;
    const double SparkleNearer = 0.0015;

    public State state { get => archiveData.state == 1 ? State.Game2 : State.Game1; private set => archiveData.state = (int)value; }

    static BodyScannerDisplayerItem? Screen => Scene.Instance.GetItemByScriptType(ItemScriptTypeConst.BODY_SCANNER_DISPLAYER) as BodyScannerDisplayerItem;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        OnClick("BtnGame1", () => SetState(State.Game1));
        OnClick("BtnGame2", () => SetState(State.Game2));
        SetState(state);
    }

    public override void OnChildDoThing(BaseItem item, ChildDoThingType type, BaseItem? parms)
    {
        base.OnChildDoThing(item, type, parms);
        if (type != ChildDoThingType.Eat || parms == null || Screen is not { } screen) return;
        if (state == State.Game2) screen.PlayGame2Anim();
        else if (parms.IsType(ItemTypeConst.PILL))
        {
            screen.PlayGame1Anim(parms.model?.GetComponentInTree<SpriteRenderer>(withHidden: false));
            Sound(AudioConst.BLINK);
            Effect(EffectConst.BLINK_1, item.GetPosition(), SparkleTime, SparkleHeight, SparkleNearer);
        }
    }

    protected override void OnChildrenChange() => CheckScannerState();

    void SetState(State val)
    {
        state = val;
        ShowEither(val == State.Game1, Child("BtnGame1/Sprite"), Child("BtnGame2/Sprite"));
        CheckScannerState();
    }

    void CheckScannerState() => Screen?.SetDisplayerType(IsNull() ? BodyScannerDisplayerItem.View.None
        : state == State.Game1 ? BodyScannerDisplayerItem.View.Game1 : BodyScannerDisplayerItem.View.Game2);
}
