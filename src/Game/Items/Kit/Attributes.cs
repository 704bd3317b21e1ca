namespace Brambletown.Game;

/// <summary>
/// The members of <c>archiveData</c> that are written with the item and read back, by their keys:
/// <c>[Saves(AttributeName.STATE)]</c>. A class also saves what its base classes name.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class SavesAttribute(params string[] keys) : Attribute
{
    public string[] Keys { get; } = keys;

    /// <summary>The state is written even if it is 0.</summary>
    public bool AlwaysState { get; set; }
}

/// <summary>
/// The members of <c>archiveData</c> that are read back, though <see cref="SavesAttribute"/> doesn't name them: the class writes them itself,
/// in <c>PackData</c>. So do the classes that derive from it, but for what they name in <see cref="NotReadBackAttribute"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ReadsBackAttribute(params string[] keys) : Attribute
{
    public string[] Keys { get; } = keys;
}

/// <summary>
/// The hooks that the framework doesn't call for this class and those derived from it, as if they were overridden to do
/// nothing. The class itself can still call them. A derived class that overrides one of them has it called again.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class SilentAttribute(Hook hooks) : Attribute
{
    public Hook Hooks { get; } = hooks;
}

/// <summary>The operations of <see cref="BaseItem"/> that <see cref="SilentAttribute"/> can name.</summary>
[Flags]
public enum Hook
{
    None = 0,
    PlayClickSound = 1,
    PlayQuicklyClickSound = 2,
    PlayDragSound = 4,
    StopDragSound = 8,
    PlayDragEffect = 16,
    StopDragEffect = 32,

    ClickSounds = PlayClickSound | PlayQuicklyClickSound,
    DragSound = PlayDragSound | StopDragSound,
    DragEffect = PlayDragEffect | StopDragEffect,
}

/// <summary>
/// What the code of a class names itself, to be loaded with every place in which such an item stands. What its row names
/// (<c>createIds</c>, <c>changeIds</c>, <c>effect</c>, <c>dragEfc</c>) is loaded anyway.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class PreloadsAttribute : Attribute
{
    public string[] Items { get; set; } = [];

    public string[] Effects { get; set; } = [];

    /// <summary>
    /// A public static method of the class, by its name. From the record of an item it tells the ids of others that only the record
    /// knows: what it holds, or wears.
    /// </summary>
    public string? ByRecord { get; set; }

    /// <summary>What people are drawn with, for an item that shows faces, hair or clothes. It comes with people anyway.</summary>
    public bool PartsOfPeople { get; set; }
}
