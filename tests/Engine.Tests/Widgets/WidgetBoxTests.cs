/*
 * Checks how boxes are sized and placed: the canvas against the window, a box against its parent
 * by its anchors, a template against the layer it is hung into, and a screen point against a
 * turned box. Positions count from the middle of the parent, with Y pointing up, which the
 * expected numbers rely on.
 */
namespace Brambletown.Engine.Tests;

public class WidgetBoxTests
{
    [Fact]
    public void The_canvas_is_1024_units_high_and_as_wide_as_the_window()
    {
        using var hand = new Hand();
        hand.Host.Drawing.Resize(1000, 500);
        hand.Run();
        // The window is twice as wide as high, so 1024 in height gives 2048 in width.
        Assert.Equal(new Vector2(2048, 1024), hand.Layer.GetComponent<WidgetBox>()!.Size);
        var corner = new Node("corner", hand.Layer) { LocalPosition = new(1024, 512, 0) };
        // The upper right corner is half the size from the middle, and 100 units of the canvas
        // make one of the world.
        Assert.Equal(10.24f, corner.Position.X, 4);
        Assert.Equal(5.12f, corner.Position.Y, 4);
        Assert.NotNull(Node.FindAnywhere("EventSystem"));
    }

    [Theory]
    [InlineData(0, 1, 0, 1, -100, 200, 200, 100)] // keeps its distance to the top left corner
    [InlineData(1, 0, 1, 0, 300, 0, 200, 100)] // the same at the bottom right
    [InlineData(0, 0, 1, 1, 100, 100, 600, 300)] // grows along, its edges keep their distance
    [InlineData(0.5f, 0.5f, 0.5f, 0.5f, 100, 100, 200, 100)]
    public void A_box_follows_its_anchors(float minX, float minY, float maxX, float maxY, float x, float y, float width, float height)
    {
        using var stage = new TestStage();
        var parent = new Node("parent").AddComponent<WidgetBox>();
        parent.Size = new(800, 400);
        var box = new Node("box", parent.Node) { LocalPosition = new(100, 100, 0) }.AddComponent<WidgetBox>();
        box.Size = new(200, 100);
        (box.AnchorMin, box.AnchorMax) = (new(minX, minY), new(maxX, maxY));
        var place = box.AnchoredPosition;
        parent.Size = new(2000, 800);
        // The detour over another size must leave no trace. In the first case the box is (500,
        // -100) from the corner (-400, 200), so from (-600, 300) it comes to (-100, 200).
        parent.Size = new(1200, 600);
        Assert.Equal(new Vector2(width, height), box.Size);
        Assert.Equal(place, box.AnchoredPosition);
        Assert.Equal(new Vector3(x, y, 0), box.Node.LocalPosition);
    }

    [Fact]
    public void A_screen_made_outside_fits_itself_in_when_it_is_hung_below_the_layer()
    {
        using var hand = new Hand();
        var template = Node.NewTemplate("Screen");
        template.AddComponent<WidgetBox>(box =>
        {
            (box.Size, box.AnchorMin, box.AnchorMax) = (new(1600, 1024), Vector2.Zero, Vector2.One);
            // The frame tells the box which parent area its size was made for, as a template has
            // no parent to measure.
            box.Frame = Rect.Around(Vector2.Zero, box.Size);
        });
        new Node("BtnClose", template) { LocalPosition = new(750, 462, 0) }
            .AddComponent<WidgetBox>(box => box.AnchorMin = box.AnchorMax = Vector2.One);
        hand.Host.Drawing.Resize(2000, 1000);

        var screen = template.Copy();
        var button = screen.Find("BtnClose")!;
        // Outside the layer nothing is fitted or scaled yet.
        Assert.Equal(750, button.Position.X);
        screen.SetParent(hand.Layer, keepWorld: false);
        hand.Run();
        Assert.Equal(new Vector2(2048, 1024), screen.GetComponent<WidgetBox>()!.Size);
        // The button is 50 from both edges of the upper right corner (800, 512). That corner moves
        // to (1024, 512), so the button comes to (974, 462).
        Assert.Equal(new Vector3(974, 462, 0), button.LocalPosition);
        Assert.Equal(new Vector2(-50, -50), button.GetComponent<WidgetBox>()!.AnchoredPosition);
        // A copy made inside the fitted screen must not be moved a second time.
        Assert.Equal(button.LocalPosition, button.Copy(screen).LocalPosition);
    }

    [Fact]
    public void Points_of_the_screen_are_found_on_a_turned_box_and_not_on_one_without_a_size()
    {
        using var hand = new Hand();
        var box = hand.Add("box", 100, 0, 50, 50).Box;
        box.Node.LocalRotation = 90;
        var point = box.PointFromScreen(Hand.Pixel(100, 30))!.Value;
        // The point is 30 above the middle, and after a quarter turn the box's own X axis points
        // up. 30 is beyond its half width of 25, so points outside the box are answered too.
        Assert.Equal(30, point.X, 2);
        Assert.Equal(0, point.Y, 2);
        // With a scale of zero no way leads back from the screen to the box, so the answer is
        // null.
        box.Node.LocalScale = Vector3.Zero;
        Assert.Null(box.PointFromScreen(Hand.Pixel(100, 30)));
    }
}
