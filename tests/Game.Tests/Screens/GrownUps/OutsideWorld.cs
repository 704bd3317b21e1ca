namespace Brambletown.Game.Tests;

/// <summary>A browser that notes what it is asked for, and a device with programs of the test's choosing.</summary>
public sealed class OutsideWorld : ILinkOpener, IInstalledApps
{
    public List<string> Opened { get; } = [];
    public string[] Installed { get; set; } = [];

    /// <summary>Each of the two throws when it has done its work.</summary>
    public bool Fails { get; set; }

    public static OutsideWorld Current => (OutsideWorld)Engine.Services.Current.LinkOpener;

    public static Engine.Services NewServices()
    {
        var world = new OutsideWorld();
        return new() { LinkOpener = world, InstalledApps = world };
    }

    public void Open(Uri address)
    {
        Opened.Add(address.AbsoluteUri);
        if (Fails) throw new InvalidOperationException($"No browser for {address}");
    }

    public IEnumerable<string> GetIds()
    {
        foreach (var id in Installed) yield return id;
        if (Fails) throw new InvalidOperationException("No more programs");
    }
}
