/*
 * Turns the words of a figure's data-add into components on its node, and gives a figure with
 * bones its animation. Add cuts the text into class names and JSON settings, finds each class,
 * fills it through ReadSettings and hands it the figure's frames, if there are some. AddSkeleton
 * builds the bones, reads the key frames into them, and then calls Add for whatever else the
 * figure asks for. Mistakes go to the error callback with the figure's source element.
 */
using System.Reflection;
using System.Text;
using System.Text.Json;
using System.Xml.Linq;

namespace Brambletown.ContentBuilder;

/// <summary>Puts on a node what its figure asks for by name.</summary>
sealed class ComponentMaker(SpriteSheet sheet, Func<Figure, string?> keys, Action<XElement, string> error)
{
    /// <summary><c>data-add='BreathObject {"speed":2} BlinkObject'</c>: classes by name, each with its settings if it wants any.</summary>
    public void Add(Node node, Figure figure)
    {
        var frames = figure.Frames.Count == 0 ? null
            : new AtlasData { Name = figure.Name, sprites = [.. figure.Frames.Select(sheet.Find)] };
        var rest = figure["add"]?.Trim() ?? "";
        var usesFrames = false;
        while (rest != "")
        {
            // For 'BreathObject {"speed":2} BlinkObject' the name ends at 12, the settings take
            // the next 11 characters, and "BlinkObject" is left for the second round, where no end
            // is found and the rest becomes empty.
            var end = rest.AsSpan().IndexOfAny(" \n\t{");
            var name = end < 0 ? rest : rest[..end];
            rest = end < 0 ? "" : rest[end..].TrimStart();
            var settings = "{}";
            if (rest.StartsWith('{'))
            {
                var length = LengthOfObject(rest);
                if (length < 0)
                {
                    // Without an end nobody can tell where the next name begins, so the remaining
                    // words are given up.
                    error(figure.Source, $"the settings of {name} have no end: a }} is missing");
                    return;
                }
                (settings, rest) = (rest[..length], rest[length..].TrimStart());
            }
            if (ComponentTypes.Find(name) is not { } type)
            {
                // Its settings are already cut off, so the loop goes on with the next name.
                error(figure.Source, $"there is no component '{name}'");
                continue;
            }
            node.AddComponent(type, component =>
            {
                // Settings come first, so the frames replace whatever these put into a field for
                // sprites.
                ReadSettings(component, settings, figure);
                if (frames != null) usesFrames |= HandOver(frames, component);
            });
        }
        if (frames != null && !usesFrames)
            error(figure.Source, $"nobody shows the frames of '{figure.Name}': add a FrameAnimation or SpriteAssets");
    }

    /// <summary>The frames go to whoever has room for a set of sprites, whatever it calls them.</summary>
    static bool HandOver(AtlasData frames, Component component)
    {
        // Each public field declared exactly as AtlasData gets the same object, so a change to it
        // shows in all of them. An emitter takes the bare array of sprites instead.
        var taken = false;
        foreach (var field in component.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            if (field.FieldType != typeof(AtlasData)) continue;
            field.SetValue(component, frames);
            taken = true;
        }
        if (component is not ParticleEmitter emitter) return taken;
        emitter.Sprites = frames.sprites;
        return true;
    }

    /// <summary>A figure whose groups are bones: it moves as one thing, as its key frames say.</summary>
    public void AddSkeleton(Node node, Figure figure, bool isScreen, string? shader)
    {
        var skeleton = SkeletonMaker.Make(figure, sheet, isScreen, shader, error);
        if (keys(figure) is { } text)
        {
            // Key frames are written in pixels: a screen keeps them, while in the world they
            // shrink to units.
            KeyFrames.Read(text, skeleton, isScreen ? 1 : 1f / Painter.PixelsPerUnit,
                (line, problem) => error(figure.Source, $"line {line} of its key frames: {problem}"));
        }
        else error(figure.Source, $"'{figure.Name}' is a skeleton and needs key frames: there is no file '{figure["skeleton"]}.keys'");
        node.AddComponent<SkeletalAnimation>(animation =>
        {
            (animation.Data, animation.IsWidget) = (skeleton, isScreen);
            if (figure["look"] is { } look) ReadSettings(animation, look, figure);
        });
        Add(node, figure);
    }

    public void ReadSettings(Component component, string settings, Figure figure)
    {
        var problems = new List<string>();
        Settings.Read(component, settings, problems);
        foreach (var problem in problems) error(figure.Source, problem);
    }

    /// <summary>How many characters the JSON object at the start of a text takes; below 0 when it has no end.</summary>
    static int LengthOfObject(string text)
    {
        // The reader counts bytes and the caller cuts characters: an "ä" in the settings is two
        // bytes but one character, so the count is converted back.
        var bytes = Encoding.UTF8.GetBytes(text);
        var reader = new Utf8JsonReader(bytes);
        try
        {
            reader.Read();
            reader.Skip();
            return Encoding.UTF8.GetCharCount(bytes, 0, (int)reader.BytesConsumed);
        }
        catch (JsonException)
        {
            return -1;
        }
    }
}
