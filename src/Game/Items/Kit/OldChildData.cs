namespace Brambletown.Game;

/// <summary>How a child hung on an item that is about to be changed into another one.</summary>
public sealed record OldChildData(BaseItem child, DepthType depthType, BaseItem.AttachType attachType);
