/*
 * Works the element creator by its button, its samples and its clamp, and checks what is held,
 * what is still on show and what has been made. Samples are fetched by a tap and changed by a
 * spark from the button, and both take time, so the waits between the steps decide what a tap or a
 * press finds. After a save the creator is a new object, and the tests go on with the one that
 * Reloaded returns.
 */
namespace Brambletown.Game.Tests;

public sealed class ElementCreatorTests : FurnitureTests
{
    ElementCreatorItem AddCreator()
    {
        // What its kind keeps over a save goes by this.
        Row("barecreator").scriptType = ItemScriptTypeConst.ELEMENT_CREATOR;
        return AddAs<ElementCreatorItem>("barecreator", x: 8);
    }

    /// <summary>
    /// The sample in the clamp is the first child node of its point; null means that the clamp is
    /// empty.
    /// </summary>
    static Node? Held(BaseItem creator) => Part(creator, "Clamp/Point").Children.FirstOrDefault();

    void PressButton(BaseItem creator)
    {
        place.Press(Part(creator, "Front/BtnElectric"));
        place.Run(2);
        place.Release();
    }

    [Fact]
    public void The_clamp_fetches_a_sample_and_a_spark_makes_something_else_of_it()
    {
        var creator = AddCreator();
        PressButton(creator);
        place.Run(seconds: 1);
        place.Tap(Part(creator, "Elements/barecrystal1"));
        place.Run(seconds: 2);
        // The clamp is still on its way with the crystal, so this tap must change nothing: the
        // stone stays on show and the crystal is what arrives.
        place.Tap(Part(creator, "Elements/barestone1"));
        place.Run(seconds: 5);
        // The spark was over before the clamp was back.
        Assert.Equal(("barecrystal1", "Elements/barestone1"), (Held(creator)?.Name, Shown(creator, "Elements/barecrystal1", "Elements/barestone1")));
        Assert.Equal(new Vector2(-1.16f, 3.8f), Part(creator, "Clamp").LocalPosition.XY);

        creator = Reloaded(creator);
        Assert.Equal(("barecrystal1", 20), (Held(creator)?.Name, Part(creator, "Clamp/Left").LocalAngles.Z));
        PressButton(creator);
        place.Run(seconds: 1);
        PressButton(creator);
        // Three presses but two sparks: one with the empty clamp at the start and one just now.
        // The last press came while that spark was running and started no other.
        Assert.Equal(2, place.TimesHeard("sound_electric_1"));
        place.Run(seconds: 1.2f);
        Assert.Null(Held(creator));
        // The exclusive or wants exactly one of the two results, so neither none nor both will
        // pass.
        Assert.True(place.Scene.GetItemById("barecrystal2") != null ^ place.Scene.GetItemById("barecrystal3") != null);
        Assert.Equal("Elements/barestone1", Shown(Reloaded(creator), "Elements/barecrystal1", "Elements/barestone1"));
    }

    [Fact]
    public void A_sample_that_cannot_become_anything_stays_in_the_clamp()
    {
        var creator = AddCreator();
        place.Tap(Part(creator, "Elements/barestone1"));
        // Eleven seconds let the clamp fetch the stone and come to rest, so that the spark meets a
        // held sample.
        place.Run(seconds: 11);
        PressButton(creator);
        place.Run(seconds: 2.2f);
        Assert.Equal("barestone1", Held(creator)?.Name);
        Assert.Contains(place.Logged, line => line.Message.Contains("barestone", StringComparison.Ordinal));
    }

    [Fact]
    public void The_button_rings_on_its_spring_until_it_is_still()
    {
        var creator = AddCreator();
        var (spring, cap) = (Part(creator, "Front/BtnElectric/Spring"), Part(creator, "Front/BtnElectric/Sprite"));
        place.Press(Part(creator, "Front/BtnElectric"));
        place.Run(seconds: 0.5f);
        // The cap rides on the spring: at a scale of 0.7 it sits at 0.7 * 0.455 = 0.3185.
        Assert.Equal((0.7f, 0.7f * 0.455f), (spring.LocalScale.Y, cap.LocalPosition.Y));
        place.Release();
        var heights = new List<float>();
        for (var i = 0; i < 160; i++)
        {
            place.Run(1);
            heights.Add(spring.LocalScale.Y);
        }
        // Let go, the spring shoots past its rest height of 1 to at least 1.2. After 100 steps its
        // peaks stay within 1.12, and by the last step it is at exactly 1, not just near it.
        Assert.InRange(heights.Max(), 1.2f, 1.27f);
        Assert.InRange(heights.Skip(100).Max(), 1, 1.12f);
        Assert.Equal(1, heights[^1]);
    }

    [Fact]
    public void No_finger_reaches_the_electric_machine_in_the_creator()
    {
        var (creator, machine) = (AddCreator(), AddAs<ElectricMachineItem>("bareelectric", x: 3));
        place.Drop(machine, 9.5f, creator.GetPosition().Y + 1);
        place.Run(seconds: 1);
        Assert.Same(creator, machine.parentItem);
        // While the machine is attached its collider is off, so a touch cannot find it. Releasing
        // it has to switch the collider on again.
        Assert.False(machine.coll!.Enabled);
        creator.ReleaseAttachItem(machine);
        Assert.True(machine.coll!.Enabled);
    }
}
