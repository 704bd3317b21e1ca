namespace Brambletown.Game;

/// <summary>A part of a lift, which remembers how high it was drawn.</summary>
readonly struct RaisedPart(Node node)
{
    readonly float drawnY = node.LocalPosition.Y;

    public void Raise(float aboveDrawn) => node.SetLocalY(drawnY + aboveDrawn);
}
