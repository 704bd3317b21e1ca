namespace Brambletown.Game;

/// <summary>A platform that takes only items of the script types that its row lists by their numbers: a rack for shoes.</summary>
[ScriptType(ItemScriptTypeConst.SCRIPT_TYPE_PLATFORM)]
public class ScriptTypePlatformItem : BaseItem
{
    string[] types = [];

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        types = Params.Texts();
    }

    public override bool CanPlaceItem(BaseItem? item) => item != null && types.Contains($"{item.itemData.scriptType}");
}
