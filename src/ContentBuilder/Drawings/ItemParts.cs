using System.Collections.Concurrent;
using System.Xml;

namespace Brambletown.ContentBuilder;

/// <summary>Which nodes a thing will have, known from its drawing without painting it. Several threads may ask.</summary>
sealed class ItemParts(DrawingLibrary library)
{
    readonly ConcurrentDictionary<string, Figure?> read = [];

    /// <summary>The path goes from the thing's root: "Model/Front". A drawing that can't be read is somebody else's mistake.</summary>
    public bool Has(string drawing, string path) => Find(drawing) is not { } root || Has(root, path.Split('/'));

    /// <summary>The drawing with its model; none if it can't be read.</summary>
    public Figure? Find(string drawing) => read.GetOrAdd(drawing, Read);

    static bool Has(Figure figure, ReadOnlySpan<string> path)
    {
        if (path.IsEmpty) return true;
        // Bones are no nodes.
        if (figure["skeleton"] != null) return false;
        foreach (var below in figure.Figures)
            if (below.Name == path[0] && Has(below, path[1..])) return true;
        return false;
    }

    Figure? Read(string drawing)
    {
        try
        {
            return ItemDrawings.WithModel(new DrawingReader(library, drawing, (_, _) => { }).Read());
        }
        catch (XmlException)
        {
            return null;
        }
    }
}
