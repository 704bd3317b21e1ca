namespace Brambletown.Game;

/// <summary>The drawer for people who are in no place at present. So far it only keeps them, out of sight.</summary>
public sealed class StorageBox
{
    public readonly Node storageBox = new("StorageBox") { LocalPosition = new(0, 0, ZAxisConst.STORAGE_BOX_Z), Active = false };

    /// <summary>Whoever is in it hangs below this node.</summary>
    public readonly Node itemTrans;

    public StorageBox() => itemTrans = new("Item", storageBox);

    public void Clear() => storageBox.Destroy();
}
