/*
 * Walks through the XML of one drawing and builds the tree of figures that the nodes are made
 * from. Read starts at the root, and Fill sorts each child into guides, roads, frames, figures or
 * paintings; AddFigure calls Fill again for what a figure holds. Two things are carried down side
 * by side: a matrix that places figures, guides and roads, and a list of empty groups that is
 * wrapped around whatever is painted. Both have to describe the same shift, or pictures and
 * colliders drift apart. Sprite names are kept per reader, so a reader serves one drawing.
 */
using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;

namespace Brambletown.ContentBuilder;

/// <summary>Takes one drawing apart into figures, paintings and guides.</summary>
sealed class DrawingReader(DrawingLibrary library, string name, Action<XElement, string> error)
{
    readonly HashSet<string> spriteNames = [];
    /// <summary>
    /// Answers of HoldsSettings by element, since the same groups and shared drawings are asked
    /// about repeatedly.
    /// </summary>
    readonly Dictionary<XElement, bool> settled = [];

    /// <param name="fromMiddle">A screen is seen from its middle, wherever it was drawn.</param>
    public Figure Read(bool fromMiddle = false)
    {
        var root = library.Read(name);
        var figure = new Figure(name, root);
        // With a viewBox of "0 0 800 600" everything moves by -400,-300, so the middle becomes
        // 0,0. Without four numbers there, the root's data-origin counts, as it does for things
        // that are no screen.
        var away = fromMiddle && Placement.Numbers(root.Get("viewBox") ?? "") is [var x, var y, var width, var height]
            ? -new Vector2(x + width / 2, y + height / 2) : -Origin(root);
        Fill(figure, root, name, Matrix3x2.CreateTranslation(away), away == Vector2.Zero ? [] : [Moved(away)]);
        // Comes last, because the roads must all have been collected before they can be connected.
        Roads.Connect(figure, error);
        return figure;
    }

    /// <summary>
    /// Sorts what a group holds into the figure's parts. Unnamed groups around a figure are walked through: what they
    /// say about colours goes along with each painting, where they stand goes into the places of the figures.
    /// </summary>
    void Fill(Figure figure, XElement group, string file, Matrix3x2 place, List<XElement> around)
    {
        // The order of the cases matters: an element with both data-guide and data-name is a
        // guide, and a group is painted whole only after it is known to hold no settings.
        foreach (var element in group.Elements().Where(e => !e.IsSilent()))
        {
            if (element.Get("data-guide") is { } how)
            {
                AddGuide(figure, element, how, place);
            }
            else if (element.IsRoad())
            {
                Roads.Add(figure, element, Parse(element) * place, error);
            }
            else if (element.Get("data-frame") is { } frame)
            {
                figure.Frames.Add(new Painting(frame) { IsFrame = true, Whole = Whole(figure), Shapes = { Wrapped(WithPictures(element, file), file, around) } });
            }
            else if (element.Get("data-name") is { } part || (part = element.Get("data-item") ?? element.Get("data-skin")) != null)
            {
                AddFigure(figure, element, part!, file, place, around);
            }
            else if (element.IsGroup() && HoldsSettings(element, file))
            {
                // The element's own transform stands left of the place, so it is applied first and
                // that of the groups around it afterwards.
                Fill(figure, element, file, Parse(element) * place, [.. around, element.Shell()]);
            }
            else if (element.Name.LocalName == "use" && Target(element, file) is { } target && HoldsSettings(target, FileOf(element, file)))
            {
                // A shared drawing with figures of its own: as if it stood here.
                Fill(figure, Inside(target), FileOf(element, file), Offset(element) * Parse(element) * place, [.. around, element.Shell()]);
            }
            else if (element.IsShape() || element.IsGroup())
            {
                // Neighbouring shapes share a painting until a figure comes between them: shape,
                // shape, figure, shape gives a painting of two, the figure, and a painting of one.
                // That keeps the order from far to near.
                LastPainting(figure).Shapes.Add(Wrapped(element, file, around));
            }
            else
            {
                error(element, $"<{element.Name.LocalName}> is not drawn by the game");
            }
        }
    }

    /// <summary>A frame may show whole things by their drawings: as they look at first, without what only the game needs.</summary>
    XElement WithPictures(XElement frame, string file)
    {
        var copy = new XElement(frame);
        // Original and copy are walked in step, and the pairs are listed beforehand because the
        // copy is changed on the way. Only links to a whole file, like "kettle.svg", are replaced;
        // those with a # stay links.
        foreach (var (use, copied) in frame.DescendantsAndSelf().Zip(copy.DescendantsAndSelf()).ToList())
        {
            if (use.Name.LocalName != "use" || Target(use, file) is not { } thing || use == frame || use.Href()!.Contains('#')) continue;
            // Detach gives a copy, so the removals below leave the library's parsed drawing as it
            // is. Its references name their file by then, so they don't depend on the defs that
            // are taken out.
            var picture = DrawingLibrary.Detach(thing, DrawingLibrary.NameOf(use.Href()!));
            picture.Descendants().Where(e => e.Name.LocalName == "defs" || e.Get("data-guide") != null || e.Get("data-hidden") != null
                || e.Get("data-name") == Figure.Shadow).ToList().ForEach(e => e.Remove());
            copied.ReplaceWith(copied.Shell().With(picture.Shell().With(picture.Elements())));
        }
        return copy;
    }

    void AddFigure(Figure above, XElement element, string called, string file, Matrix3x2 place, List<XElement> around)
    {
        var origin = Origin(element);
        // The node stands where its origin is drawn. With data-origin="10 20" and translate(5 0)
        // it stands at 15,20, and what is drawn at 10,20 lies at its 0,0, because the content is
        // moved back by the origin below.
        var moved = Matrix3x2.CreateTranslation(origin) * Parse(element) * place;
        if (Placement.From(moved) is not { } stands)
        {
            error(element, $"'{called}' stands slanted, which no node can: put the slant into a group inside it");
            return;
        }
        var figure = new Figure(called, element) { Place = stands };
        above.Parts.Add(figure);
        if (element.Get("data-item") != null)
        {
            // A placeholder holds only the placeholders directly inside it; nothing else in it is
            // read or painted. Their places count from this figure, hence the identity.
            foreach (var child in element.Elements().Where(e => e.Get("data-item") != null))
                AddFigure(figure, child, child.Get("data-item")!, file, Matrix3x2.Identity, []);
            return;
        }
        // Colours reach down into a named group as they do in the drawing; places don't, the node has them.
        var looks = around.Select(g => LooksOf(g, called)).ToList();
        var content = element;
        // Fill reads only the children of what it is given, so a lone shape has to be put in
        // through Bare, while a group is opened and leaves its looks behind.
        if (element.IsGroup()) looks.Add(element.Shell(withPlace: false));
        else content = element.Bare();
        // This shift is for the paintings and the matrix in the next line is the same one for
        // figures and guides; change both or neither. It is added last, so it lies innermost,
        // below the looks.
        if (origin != Vector2.Zero) looks.Add(Moved(-origin));
        Fill(figure, content, file, Matrix3x2.CreateTranslation(-origin), looks);
    }

    /// <summary>Where the node's own 0,0 lies in what is drawn.</summary>
    static Vector2 Origin(XElement element) =>
        element.Get("data-origin") is { } at && Placement.Numbers(at) is [var x, var y] ? new(x, y) : Vector2.Zero;

    /// <summary>
    /// Invariant, because a decimal comma from the machine's language would break the transform.
    /// </summary>
    static XElement Moved(Vector2 by) =>
        new(Svg.Space + "g", new XAttribute("transform", FormattableString.Invariant($"translate({by.X} {by.Y})")));

    XElement LooksOf(XElement group, string inside)
    {
        var looks = group.Shell(withPlace: false);
        if (looks.Attribute("clip-path") is { } clip)
        {
            // The clip would have to stay put while the figure moves, so it is reported and left
            // out, and the other looks are still handed down.
            error(group, $"a clip-path can't reach into '{inside}', which moves by itself: give '{inside}' its own");
            clip.Remove();
        }
        return looks;
    }

    void AddGuide(Figure figure, XElement element, string how, Matrix3x2 place)
    {
        if (how is not ("" or "solid" or "trigger" or "mesh" or "point"))
        {
            error(element, $"a guide is \"solid\", \"trigger\", \"mesh\" or \"point\", not \"{how}\"");
            return;
        }
        // From the shape's own coordinates to those of the figure.
        var own = Parse(element) * place;
        var trigger = how == "trigger";
        var shape = element.Name.LocalName switch
        {
            "rect" => Box(element, trigger),
            "circle" => new Guide(GuideKind.Circle, trigger, new(element.Number("cx"), element.Number("cy")), new(element.Number("r") * 2), []),
            "polygon" => Polygon(element, trigger),
            _ => null,
        };
        if (shape == null)
        {
            error(element, "a guide is a rect, a circle or a polygon");
            return;
        }
        shape = shape with { IsMesh = how == "mesh" };
        if (element.Get("data-name") is { } called)
        {
            // A guide with a name is a node of its own around its middle.
            if (Placement.From(Matrix3x2.CreateTranslation(shape.Center) * own) is not { } stands)
            {
                error(element, $"the guide '{called}' stands slanted");
                return;
            }
            var node = new Figure(called, element) { Place = stands };
            // The node stands at the middle, so the shape is put around 0,0: a rect at 10,20 of 40
            // by 10 gives a node at 30,25 and a box centred on it. A "point" is only the node,
            // without a shape.
            if (how != "point") node.Guides.Add(shape with { Center = Vector2.Zero, Points = [.. shape.Points.Select(p => p - shape.Center)] });
            figure.Parts.Add(node);
        }
        else if (own.M12 != 0 || own.M21 != 0)
        {
            error(element, "a turned guide needs a data-name: only a node can turn it");
        }
        else
        {
            // No turn is left here, only scale and shift. A mirrored group has a negative scale,
            // and Abs keeps the size positive: scale(-2 1) makes a width of 40 into 80.
            figure.Guides.Add(shape with
            {
                Center = Vector2.Transform(shape.Center, own),
                Size = shape.Size * new Vector2(MathF.Abs(own.M11), MathF.Abs(own.M22)),
                Points = [.. shape.Points.Select(p => Vector2.Transform(p, own))],
            });
        }
    }

    static Guide Box(XElement element, bool trigger)
    {
        var (corner, size) = (new Vector2(element.Number("x"), element.Number("y")), new Vector2(element.Number("width"), element.Number("height")));
        return new(GuideKind.Box, trigger, corner + size / 2, size, []);
    }

    static Guide Polygon(XElement element, bool trigger)
    {
        // A last number without a partner is dropped: "0 0 10 0 5" has two corners. The centre is
        // the average of the corners, and 0,0 when there are none, which avoids dividing by zero.
        var points = Placement.Numbers(element.Get("points") ?? "").Chunk(2).Where(p => p.Length == 2).Select(p => new Vector2(p[0], p[1])).ToList();
        var center = points.Count == 0 ? Vector2.Zero : points.Aggregate(Vector2.Zero, (a, b) => a + b) / points.Count;
        return new(GuideKind.Polygon, trigger, center, Vector2.Zero, points);
    }

    Painting LastPainting(Figure figure)
    {
        // A painting can go on only while it is the last part. A figure or a named guide ends it,
        // an unnamed guide doesn't, since that is no part.
        if (figure.Parts.Count > 0 && figure.Parts[^1] is Painting last) return last;
        var painting = new Painting(NewSpriteName(figure))
        {
            Border = Placement.Numbers(figure["border"] ?? "0") is [var border, ..] ? border : 0,
            // What is drawn over the figures in it is no part of that picture.
            Whole = figure.Parts.OfType<Painting>().Any() ? null : Whole(figure),
        };
        figure.Parts.Add(painting);
        return painting;
    }

    SKRectI? Whole(Figure figure)
    {
        if (figure["whole"] is not { } whole) return null;
        // Left and top may be negative, width and height must be above 0, and all four must be
        // whole: "0 0 64 32" is taken, "0 0 64.5 32" is reported and counts as no rectangle.
        if (Placement.Numbers(whole) is [var x, var y, > 0 and var width, > 0 and var height] numbers && Array.TrueForAll([.. numbers], float.IsInteger))
            return SKRectI.Create((int)x, (int)y, (int)width, (int)height);
        error(figure.Source, $"data-whole=\"{whole}\" should be left, top, width and height in whole pixels");
        return null;
    }

    string NewSpriteName(Figure figure)
    {
        // In the drawing "kettle" the root and "Model" want "kettle", a figure "Lid" wants
        // "kettle_lid", and the second painting that wants this gets "kettle_lid_2". A data-sprite
        // goes before these, but is numbered in the same way.
        var wanted = figure["sprite"] ?? (figure.Name == name || figure.Name == "Model" ? name : $"{name}_{figure.Name.ToLowerInvariant()}");
        var free = wanted;
        for (var i = 2; !spriteNames.Add(free); i++) free = $"{wanted}_{i}";
        return free;
    }

    static XElement Wrapped(XElement element, string file, List<XElement> around)
    {
        var inner = DrawingLibrary.Detach(element, file);
        // From the innermost group outwards: with A and B around it, a shape becomes A(B(shape)).
        // Detach copies each group, so the same list can serve many paintings.
        for (var i = around.Count - 1; i >= 0; i--) inner = DrawingLibrary.Detach(around[i], file).With(inner);
        return inner;
    }

    /// <summary>Whether there are figures or guides in it, also in what it uses.</summary>
    bool HoldsSettings(XElement element, string file)
    {
        if (settled.TryGetValue(element, out var known)) return known;
        // Set before looking inside, so that drawings which use each other in a circle find an
        // answer here instead of recursing without end.
        settled[element] = false;
        return settled[element] = element.DescendantsAndSelf().Any(e =>
            e.Attributes().Any(a => a.Name.LocalName is "data-name" or "data-guide" or "data-frame" or "data-item" or "data-skin" or Roads.Road or Roads.Water)
            || (e.Name.LocalName == "use" && Target(e, file) is { } target && HoldsSettings(target, FileOf(e, file))));
    }

    /// <summary>
    /// Needs a use with a href; callers ask only after Target has found something. A bare "#lid"
    /// stays in the file at hand.
    /// </summary>
    static string FileOf(XElement use, string file) => use.Href()!.StartsWith('#') ? file : DrawingLibrary.NameOf(use.Href()!);

    XElement? Target(XElement use, string file)
    {
        if (use.Href() is not { } reference) return null;
        // The library wants a file in each reference, so "#lid" inside kettle is asked for as
        // "kettle.svg#lid".
        var target = library.Find(reference.StartsWith('#') ? file + ".svg" + reference : reference);
        if (target == null) error(use, $"'{reference}' is used but drawn nowhere");
        return target;
    }

    /// <summary>The target of a reference with its own transform and looks, as one thing to walk into.</summary>
    static XElement Inside(XElement target) =>
        target.Name.LocalName == "svg" ? target : new XElement(Svg.Space + "g", new XElement(target));

    /// <summary>A use also moves what it shows by its x and y.</summary>
    static Matrix3x2 Offset(XElement use) => Matrix3x2.CreateTranslation(use.Number("x"), use.Number("y"));

    Matrix3x2 Parse(XElement element)
    {
        try
        {
            return Placement.Parse(element.Get("transform"));
        }
        catch (Exception wrong) when (wrong is FormatException or IndexOutOfRangeException)
        {
            // Reported and then treated as no transform, so that the rest of the drawing is still
            // read and its mistakes are told in the same run.
            error(element, $"transform=\"{element.Get("transform")}\" can't be read: {wrong.Message}");
            return Matrix3x2.Identity;
        }
    }
}
