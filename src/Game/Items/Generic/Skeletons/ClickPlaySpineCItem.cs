namespace Brambletown.Game;

/// <summary>A dinosaur that roars, hops or sneezes: each tap plays one of the animations of "scriptParams", by chance.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_PLAY_SPINE_C), Needs("Model/Spine")]
public class ClickPlaySpineCItem : BaseItem
{
    SkeletalAnimation anim = null!;
    string[] animNameArr = [];

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = Child<SkeletalAnimation>("Spine");
        animNameArr = Params.Names();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        anim.PlayAnim(Chance.Pick(animNameArr), loop: false);
        if (itemData.quicklyClickSound is not { Length: > 0 }) Sound(AudioConst.BTN_1);
    }
}
