namespace Brambletown.Playtests;

/// <summary>The script doesn't go on; the message says where and why.</summary>
sealed class PlaytestException(string message) : Exception(message);
