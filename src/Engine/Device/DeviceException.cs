namespace Brambletown.Engine;

/// <summary>This machine lacks something that the game can't do without; the message is one line for the player.</summary>
public sealed class DeviceException(string message) : Exception(message);
