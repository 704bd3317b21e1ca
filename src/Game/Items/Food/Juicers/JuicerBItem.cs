namespace Brambletown.Game;

/// <summary>A press that takes only the fruit whose ids are its <c>scriptParams</c>.</summary>
[ScriptType(ItemScriptTypeConst.JUICER_B)]
public class JuicerBItem : FruitPressItem
{
    string[] ids = [];

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ids = Params.Texts();
    }

    public override bool CanPlaceItem(BaseItem? item) => HasRoomFor(item) && ids.Contains(item.itemData.id);
}
