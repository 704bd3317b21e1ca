namespace Brambletown.Game.Tests;

public class SittingDownTests
{
    /// <summary>Those that are drawn to be met even lower are sat on from below, too: swings, and what lies flat.</summary>
    const float UsualEdge = 0.39f;

    /// <summary>A finger carries people by their feet, and nobody aims.</summary>
    [Theory]
    [InlineData("character23", 0.03f, true)]
    [InlineData("character23", -0.1f, false)]
    [InlineData("character7", 0.03f, true)]
    [InlineData("character7", -0.35f, false)]
    public void Whoever_is_let_go_on_a_thing_sits_down_and_below_its_foot_stands_before_it(string who, float height, bool sits)
    {
        using var place = new TestPlace();
        var wrong = new List<string>();
        foreach (var row in SceneModel.Instance.GetItemData().Where(row => row.canSit))
        {
            // Some rides take the view along.
            CameraManager.Instance.SetPositionX(9);
            var seat = place.Add(row.id, x: 9, y: 1.5f);
            var person = place.Add<CharacterItem>(who, x: 2);
            if (seat is { sitCheckArea: { } area, coll.Bounds: var whole } && seat.CanSit(person))
            {
                var edge = area.GetComponent<Collider>()!.Bounds;
                if (sits || edge.Min.Y > whole.Min.Y + UsualEdge)
                {
                    place.Drop(person, edge.Center.X, whole.Min.Y + height);
                    if ((person.parentItem == seat) != sits) wrong.Add(row.id);
                }
            }
            person.RemoveSelf();
            seat.RemoveSelf();
            place.Run(0.2f);
        }
        Assert.Empty(wrong);
    }
}
