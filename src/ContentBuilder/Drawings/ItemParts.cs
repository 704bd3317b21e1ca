using System.Xml;

namespace Brambletown.ContentBuilder;

/// <summary>Which nodes a thing will have, known from its drawing without painting it.</summary>
sealed class ItemParts(Work work, ContentFiles files)
{
    readonly DrawingLibrary library = DrawingWork.LibraryOf(work, files);
    readonly Dictionary<string, Figure?> read = [];

    /// <summary>The path goes from the thing's root: "Model/Front". A drawing that can't be read is somebody else's mistake.</summary>
    public bool Has(string drawing, string path) => Find(drawing) is not { } root || Has(root, path.Split('/'));

    /// <summary>The drawing with its model; none if it can't be read.</summary>
    public Figure? Find(string drawing) => read.TryGetValue(drawing, out var root) ? root : read[drawing] = Read(drawing);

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
