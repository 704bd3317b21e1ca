using System.Diagnostics.Tracing;

/// <summary>The game promises to send nothing, so a playtest fails when it so much as tries to reach another machine.</summary>
sealed class ConnectionWatch : EventListener
{
    protected override void OnEventSourceCreated(EventSource source)
    {
        if (source.Name is "System.Net.Http" or "System.Net.NameResolution" or "System.Net.Sockets") EnableEvents(source, EventLevel.Informational);
    }

    // This may run on any thread, so it doesn't go through the game's log.
    protected override void OnEventWritten(EventWrittenEventArgs written)
    {
        if (written.EventName is "RequestStart" or "ResolutionStart" or "ConnectStart")
            Console.Error.WriteLine($"Error: The game has used the network: {written.EventSource.Name}, {written.EventName}");
    }
}
