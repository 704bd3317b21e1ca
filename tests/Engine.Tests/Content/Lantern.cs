/*
 * Gives the settings and bundle tests a component and an asset to fill, store and compare; the
 * starting values matter, as tests check that unnamed settings keep them.
 */
namespace Brambletown.Engine.Tests;

/// <summary>Has a setting of every sort.</summary>
public class Lantern : Component
{
    public enum Mood { Calm, Wild }

    public class Flicker
    {
        public float time;
        public Color color = Color.White;
    }

    public float speed = 1;
    public int count;
    public bool isOn;
    public string? label = "";
    public Mood mood;
    public Color color = Color.White;
    public Vector2 offset;
    public Vector3 target;
    public List<Color> colors = [];
    public float[]? times;
    public Flicker flicker = new();
    public List<Flicker> flickers = [];
    public Node? post;
    public Rect? area;
    public Lantern? neighbour;
    public Sprite? picture;
    public Album? album;
    /// <summary>
    /// Internal, so it isn't a setting: naming it in a text is an error.
    /// </summary>
    internal int hidden = 5;

    /// <summary>
    /// A property becomes a setting through the attribute.
    /// </summary>
    [Setting] public float Height { get; set; } = 2;
}

/// <summary>A stored asset of a game's own.</summary>
public class Album : Asset
{
    public List<Sprite?> sprites = [];
    public Album? next;
}
