namespace Brambletown.Game;

/// <summary>People are made for places. This is what it takes to show one among widgets.</summary>
static class PeopleOnCanvas
{
    /// <summary>
    /// The canvas shrinks depth like width and height, while <see cref="DepthSystem"/> mixes the world's depths with local
    /// ones. Below this node both are the same again; otherwise a hat would end up behind the hair.
    /// </summary>
    public static void MakeRoomForPeople(this Node holder) => holder.LocalScale = holder.LocalScale with { Z = Canvas.UnitsPerWorldUnit };

    /// <param name="character">Who stands there, with all that they wear.</param>
    /// <param name="holder">A node that has made room for people.</param>
    /// <param name="scale">100 shows them as large as in a place.</param>
    /// <param name="place">Of their feet.</param>
    public static void StandOn(this CharacterItem character, Node holder, float scale, Vector3 place)
    {
        character.SetParent(holder);
        (character.Node.LocalScale, character.Node.LocalPosition) = (new(scale, scale, 1), place);
        character.depthSystem.SortSelf(true);
    }
}
