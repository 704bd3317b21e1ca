using System.Xml;
using System.Xml.Linq;

namespace Brambletown.ContentBuilder;

/// <summary>Tells of the sounds, effects and items that rows and drawings name, and that don't exist.</summary>
sealed class NamesInContent(Work work, ContentFiles files, DrawingLibrary library, IReadOnlyList<PlacedRow> items, Action<string> error)
{
    const string Placeholder = "data-item";

    readonly SoundsAndEffects known = new(work, files);
    readonly HashSet<string> ids = [.. items.Select(placed => ((ItemData)placed.Row).id)];

    public void Check()
    {
        foreach (var placed in items) CheckRow(placed);
        files.All(".svg").AsParallel().ForAll(CheckDrawing);
    }

    void CheckDrawing(string path)
    {
        // Few drawings name anything, and the others needn't be parsed.
        var text = work.ReadText(path);
        if (!text.Contains(Placeholder) && !SoundsAndEffects.NamedIn(text).Any()) return;
        try
        {
            foreach (var element in library.Read(Path.GetFileNameWithoutExtension(path)).DescendantsAndSelf()) CheckElement(path, element);
        }
        catch (XmlException)
        {
            // The drawing's own job tells that.
        }
    }

    void CheckRow(PlacedRow placed)
    {
        var row = (ItemData)placed.Row;
        Check(nameof(row.clickSound), row.clickSound, known.MissingSound);
        Check(nameof(row.quicklyClickSound), row.quicklyClickSound, known.MissingSound);
        // An entry may be a pair, "intro,loop".
        Check(nameof(row.dragSound), row.dragSound?.SelectMany(entry => entry.Split(',')).ToArray(), known.MissingSound);
        Check(nameof(row.effect), [row.effect], known.MissingEffect);
        Check(nameof(row.dragEfc), [row.dragEfc], known.MissingEffect);
        Check(nameof(row.scriptParams), SoundsAndEffects.NamedIn(row.scriptParams), known.Missing);
        Check(nameof(row.parmsVal), row.parmsVal?.SelectMany(SoundsAndEffects.NamedIn), known.Missing);

        // What a row has taken over is told where it is written.
        void Check(string field, IEnumerable<string>? names, Func<string, string?> missing)
        {
            if (names == null || !placed.Given.Contains(field)) return;
            foreach (var name in names.Where(name => name != ""))
                if (missing(name) is { } mistake) error($"{placed.Place}: '{field}' names {mistake}");
        }
    }

    void CheckElement(string path, XElement element)
    {
        foreach (var name in SoundsAndEffects.NamedIn(element.Get("data-add") ?? ""))
            if (known.Missing(name) is { } mistake) error($"{path}:{element.Line()}: data-add names {mistake}");
        if (element.Get(Placeholder) is { } text && MistakeIn(text, isOnAnother: element.Parent?.Get(Placeholder) != null) is { } wrong)
            error($"{path}:{element.Line()}: {Placeholder} {wrong}");
    }

    /// <summary>As the game's <c>PlaceholderReader</c> reads it: "apple", or on another thing "apple,ahead,1". A C before the id marks a person there.</summary>
    string? MistakeIn(string text, bool isOnAnother)
    {
        var words = text.Split(',');
        var id = isOnAnother && words[0].StartsWith('C') ? words[0][1..] : words[0];
        if (!ids.Contains(id))
            return $"names '{id}', which is no item{NameHint.DidYouMean(id, ids, or: $"give it a row, items/FOLDER/{id}.json")}";
        if (!isOnAnother) return words.Length == 1 ? null : $"'{text}' is on no other thing; write \"{id}\" alone, or move it into the group of that thing";
        return words is [_, "front" or "ahead" or "behind" or "back", var how] && int.TryParse(how, out var number) && Enum.IsDefined((BaseItem.AttachType)number)
            ? null : $"'{text}' is on another thing; add front, ahead, behind or back, and the number of an AttachType: \"{words[0]},ahead,1\"";
    }
}
