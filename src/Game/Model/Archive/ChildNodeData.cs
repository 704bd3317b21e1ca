namespace Brambletown.Game;

/// <summary>A saved link from a thing to one that hangs on it; the index tells which point of that kind, where there are several.</summary>
public sealed class ChildNodeData(string index, BaseItem.AttachType attachType, int attachTypeIndex = 0)
{
    public readonly string index = index;
    public readonly BaseItem.AttachType attachType = attachType;
    public readonly int attachTypeIndex = attachTypeIndex;
}
