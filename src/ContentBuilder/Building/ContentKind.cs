namespace Brambletown.ContentBuilder;

/// <summary>
/// One kind of content: knows which files below the content folder are its own and what is made of them. A class
/// derived from this one takes part by being there.
/// </summary>
public abstract class ContentKind
{
    /// <summary>
    /// The sources that have a say in what is made, by how their paths below <c>src/</c> begin: when one of them changes, the
    /// jobs are done again. No behaviour is among them, nor what only runs, draws and plays; the classes of a template's components
    /// are noted by themselves.
    /// </summary>
    public virtual IEnumerable<string> Code =>
    [
        "ContentBuilder/", "Engine/Animation/Skeleton", "Engine/Content/",
        "Engine/Graphics/Color.", "Engine/Graphics/Material.", "Engine/Graphics/Mesh.", "Engine/Graphics/Mipmaps.", "Engine/Graphics/Shader.",
        "Engine/Graphics/SolidParts.", "Engine/Graphics/Sprite", "Engine/Graphics/Texture.", "Engine/Graphics/ValueBlock.",
        "Engine/Scene/Component", "Engine/Scene/Node.", "Engine/Scene/Rect.", "Engine/Scene/SettingsCopier.", "Engine/Scene/Vector3.",
        "Game/Core/FlipBooks/", "Game/Data/LayerConst.", "Game/Data/ShaderConst.",
    ];

    /// <summary>What there is to do, judged by the names of the files alone: this runs at every build.</summary>
    public abstract IEnumerable<Job> Plan(ContentFiles files);
}

/// <summary>
/// Something that is built in one go, and again when one of its files has changed. Jobs run side by side, so they share
/// nothing.
/// </summary>
/// <param name="Name">Unique, for messages and for remembering what was built.</param>
/// <param name="Files">Files that it is made of. Others that it reads on the way are noted by themselves.</param>
public sealed record Job(string Name, IReadOnlyList<string> Files, Action<Work> Build);
