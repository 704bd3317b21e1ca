namespace Brambletown.Game;

/// <summary>Where an attached thing is drawn: in one of two lists before its parent or in one of two behind it.</summary>
public enum DepthType { Front, Ahead, Behind, Back, Error }
