namespace Brambletown.Bench;

/// <summary>The same swarm, drawn by two libraries that many small games are made with.</summary>
static class Peers
{
    /// <summary>The engine's time as a part of the faster one's.</summary>
    public static double Measure()
    {
        var fastest = Math.Min(MonoGamePeer.Measure(), RaylibPeer.Measure());
        return Sprites.Measure() / fastest;
    }
}
