namespace Brambletown.Game;

/// <summary>
/// Parts of a head on plain nodes, drawn as people wear them: for what shows a face, a hair style or a tattoo before somebody gets
/// it. <c>heads.svg</c> has the nodes, each at its height.
/// </summary>
public static class HeadParts
{
    /// <summary>
    /// Shows a style on the face's child "Brow", "Eye", "Tattoo" or the like: on the "Sprite" of that, and its further picture on "Front"
    /// or "Back". One without a row is logged, and nothing is drawn.
    /// </summary>
    /// <param name="face">The node.</param>
    /// <param name="part">The child.</param>
    /// <param name="prefix">Of the rows for that age, such as "child_"; tattoos have none.</param>
    /// <param name="id">The style. 0 is none, and below that all stays as it is.</param>
    public static void ShowFacePart(this Node? face, string part, string prefix, int id)
    {
        if (id < 0 || face?.Find(part) is not { } node) return;
        var word = part.ToLowerInvariant();
        if (!Show(node, $"{prefix}{word}{id}", FaceLooks.Find) && id > 0) Log.Error($"{word}配置不存在：{id} (no row for this part of the face)");
    }

    /// <summary>Shows hair in the same way, on the node itself.</summary>
    /// <param name="part">The node.</param>
    /// <param name="row">Of the body table, such as "frontHair12". Without such a row nothing is drawn.</param>
    /// <returns>Whether there was a row.</returns>
    public static bool ShowHair(this Node? part, string row) => Show(part, row, FaceLooks.FindHair);

    /// <summary>A whole style, on the head's children "FrontHair" and "BackHair".</summary>
    public static void ShowHairStyle(this Node head, int id)
    {
        head.Find("FrontHair").ShowHair($"{BodyData.PARM_FRONT_HAIR}{id}");
        head.Find("BackHair").ShowHair($"{BodyData.PARM_BACK_HAIR}{id}");
    }

    static bool Show(Node? part, string row, Func<string, FaceSpriteData?> find)
    {
        return ShowOn("Sprite", row) | ShowOn("Front", row + "Front") | ShowOn("Back", row + "Back");

        bool ShowOn(string child, string rowId)
        {
            if (part?.Find(child)?.GetComponent<SpriteRenderer>() is not { } renderer) return false;
            var look = find(rowId);
            Face.Show(renderer, look);
            return look != null;
        }
    }
}
