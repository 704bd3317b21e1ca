namespace Brambletown.Game;

/// <summary>A ribbon: let go over the item that the key "c1" names, it packs that and itself into a new item, "c2".</summary>
[ScriptType(ItemScriptTypeConst.COLL_ACTION_C)]
public class CollActionCItem : CollActionBItem
{
    string collId = "", createId = "";

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (collId, createId) = (Params.Key("c1").Whole, Params.Key("c2").Whole);
    }

    public override bool ScriptCheckCollsStart()
    {
        if (parentItem != null) return false;
        foreach (var (_, touched, _) in itemColls)
            if (touched.itemData.id == collId) return CreateItem(touched);
        return false;
    }

    /// <summary>False when the new item can't be made; nothing has changed then.</summary>
    public bool CreateItem(BaseItem targetItem)
    {
        var position = targetItem.GetPosition().XY;
        if (Scene.Instance.CreateItem(createId, position.X, position.Y) is not { } parcel) return false;
        targetItem.PackInto(parcel);
        PackInto(parcel);
        parcel.DropDown(position);
        Sound(AudioConst.EXPLODE);
        parcel.ShowMagic(smokeHeight: 0.6f, blinkHeight: 0.4f);
        return true;
    }
}
