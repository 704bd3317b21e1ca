namespace Brambletown.Game;

/// <summary>A platform that takes only the items whose ids its row lists, whatever their place type: rails for the train.</summary>
[ScriptType(ItemScriptTypeConst.ID_PLATFORM)]
public class IDPlatformItem : BaseItem
{
    string[] ids = [];

    /// <summary>The part of <c>scriptParams</c> that lists the ids.</summary>
    protected virtual Parameters IdList => Params;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ids = IdList.Texts();
    }

    public override bool CanPlaceItem(BaseItem? item) => item != null && ids.Contains(item.itemData.id);
}
