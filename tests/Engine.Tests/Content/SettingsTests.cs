/*
 * Checks how Settings turns JSON text into the settings of a component and back. Read changes the
 * component it is given, adds a message to the list for each thing that doesn't fit, and goes on
 * with the rest. References to nodes and components are paths starting from the component's own
 * node, while assets are looked up through a function the caller passes. The last test covers
 * finding component types by class name.
 */
namespace Brambletown.Engine.Tests;

public class SettingsTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_text_overwrites_what_it_names_and_leaves_the_rest()
    {
        var lantern = new Node("a").AddComponent<Lantern>();
        // Not named in the text below, so 7 must still be there afterwards.
        lantern.count = 7;
        var errors = new List<string>();
        Settings.Read(lantern, """
            {
              "speed": 2.5, "isOn": true, "label": "Hallo", "mood": "Wild", "color": "#ff000080", "offset": [1, -2],
              "target": [1, 2, -105.00001], "colors": ["#000000", [2, 0, 0, -0.5]], "times": [0.5, 1], "Height": "3",
              "flicker": {"time": 4}, "flickers": [{"time": 1, "color": "#000000"}]
            }
            """, errors);
        Assert.Empty(errors);
        Assert.Equal(7, lantern.count);
        Assert.Equal(2.5f, lantern.speed);
        Assert.True(lantern.isOn);
        Assert.Equal("Hallo", lantern.label);
        Assert.Equal(Lantern.Mood.Wild, lantern.mood);
        // The last pair of digits is the alpha: 80 in hexadecimal is 128.
        Assert.Equal(Color.FromBytes(255, 0, 0, 128), lantern.color);
        Assert.Equal(new Vector2(1, -2), lantern.offset);
        Assert.Equal(new Vector3(1, 2, -105.00001), lantern.target);
        Assert.Equal([Color.Black, new Color(2, 0, 0, -0.5f)], lantern.colors);
        Assert.Equal([0.5f, 1], lantern.times!);
        // The text gives this number in quotes, which is accepted.
        Assert.Equal(3, lantern.Height);
        // The flicker's text names only the time, so its colour stays white: nested objects are
        // filled in the same way.
        Assert.Equal((4, Color.White), (lantern.flicker.time, lantern.flicker.color));
        Assert.Equal(Color.Black, Assert.Single(lantern.flickers).color);
    }

    [Theory]
    [InlineData("""{"Speed": 2}""", "no setting 'Speed'")]
    [InlineData("""{"hidden": 2}""", "no setting 'hidden'")]
    [InlineData("""{"speed": "fast"}""", "speed: a number")]
    [InlineData("""{"count": 99999999999}""", "count: a number")]
    [InlineData("""{"mood": "Sad"}""", "one of Calm, Wild")]
    [InlineData("""{"color": "red"}""", "a colour such as")]
    [InlineData("""{"offset": [1]}""", "a list of 2 numbers")]
    [InlineData("""{"post": "Nowhere"}""", "no Node 'Nowhere'")]
    [InlineData("""{"speed": 2""", "can't be read")]
    [InlineData("[]", "an object")]
    public void What_does_not_fit_is_told_and_the_rest_is_read(string json, string told)
    {
        var lantern = new Node("a").AddComponent<Lantern>();
        var errors = new List<string>();
        // Puts a good setting in front of the bad one: {"Speed": 2} becomes {"label": "read",
        // "Speed": 2}. "[]" has no brace and stays as it is.
        Settings.Read(lantern, json.Replace("{", """{"label": "read", """), errors);
        Assert.Contains(told, Assert.Single(errors));
        // The label arrives only if the text is a whole object. A text that is cut off or is a
        // list changes nothing, so the label stays empty.
        Assert.Equal(json[0] == '{' && json[^1] == '}' ? "read" : "", lantern.label);
        Assert.Equal(1, lantern.speed);
    }

    [Fact]
    public void Nodes_and_components_are_named_by_their_path_and_assets_by_their_name()
    {
        var house = new Node("House");
        var door = new Node("Door", house);
        var lamp = new Node("Lamp", new Node("Room", house)).AddComponent<Lantern>();
        var lantern = door.AddComponent<Lantern>();
        var glow = new Sprite("glow", new Texture(1, 1), default, default);
        // From Door, ".." is House and "../Room/Lamp" goes up to House and down again.
        Settings.Read(lantern, """{"post": "..", "neighbour": "../Room/Lamp", "picture": "glow"}""", find: Find);
        Assert.Same(house, lantern.post);
        Assert.Same(lamp, lantern.neighbour);

        var text = Settings.Write(lantern);
        // On the same node as the first, so that the relative paths lead to the same places.
        var other = door.AddComponent<Lantern>();
        Settings.Read(other, text, find: Find);
        Assert.Same(house, other.post);
        Assert.Same(lamp, other.neighbour);
        Assert.Same(glow, other.picture);
        Assert.Equal(text, Settings.Write(other));

        object? Find(string name, Type type) => type == typeof(Sprite) && name == "glow" ? glow : null;
    }

    [Fact]
    public void Components_are_found_by_the_names_of_their_classes()
    {
        Assert.Equal(typeof(Lantern), ComponentTypes.Find("Lantern"));
        // Letter case counts, and Album is an Asset and no Component, so neither name finds a
        // type.
        Assert.Null(ComponentTypes.Find("lantern"));
        Assert.Null(ComponentTypes.Find("Album"));
        Assert.Null(ComponentTypes.Find("Renderer"));
    }
}
