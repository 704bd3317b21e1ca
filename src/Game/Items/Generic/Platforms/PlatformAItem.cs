namespace Brambletown.Game;

/// <summary>A platform on which no grown-up or child may stand, unless its row's <c>state</c> isn't 0. Babies count as things.</summary>
public class PlatformAItem : BaseItem
{
    public enum Type { A }

    Type type => (Type)itemData.state;

    public override bool CanPlaceItem(BaseItem? item) =>
        !(type == Type.A && item?.itemData.scriptType == ItemScriptTypeConst.CHARACTER) && base.CanPlaceItem(item);
}
