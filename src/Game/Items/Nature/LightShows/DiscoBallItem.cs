namespace Brambletown.Game;

/// <summary>
/// A mirror ball. While it turns ("Anim") it shines, however dark the place is, and the item that <c>scriptParams</c> names is
/// seen: the spots that it throws.
/// </summary>
[ScriptType(ItemScriptTypeConst.DISCO_BALL), Saves(AlwaysState = true), Silent(Hook.PlayQuicklyClickSound | Hook.DragSound), Needs("Model/Anim")]
public class DiscoBallItem : LightShowItem
{
    FrameAnimation anim = null!;
    SpriteRenderer animSprite = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = Child<FrameAnimation>("Anim");
        animSprite = Child<SpriteRenderer>("Anim");
    }

    public override void ResetState()
    {
        base.ResetState();
        ShowState();
    }

    protected override void ShowState()
    {
        PlayAlong(anim);
        animSprite.Material = BundleManager.Instance.GetShiningMaterial(isPlayAnim);
        if (!Params.IsEmpty && !IsOnlyShown) Partner<BaseItem>(Params.Whole)?.SetModelVisible(isPlayAnim);
    }
}
