/*
 * Tests a nail printer with a seat attached to it and a person attached to the seat, a chain that
 * the constructor builds. A tool reaches the printer either by being held over its Nail node while
 * time runs or directly through OnCollAction, and only an open printer at rest accepts it. The
 * design ends up in the person's fingernailId, and the printer's nailIndex shows it while that
 * person sits there.
 */
namespace Brambletown.Game.Tests;

public sealed class NailPrinterTests : IDisposable
{
    readonly TestPlace place = new();
    NailPrinterItem printer;
    CharacterItem person;

    public NailPrinterTests()
    {
        printer = place.Add<NailPrinterItem>("hairdressernailprinter", x: 8);
        var seat = place.Add("hairdressernailseat", x: 7.2f);
        printer.AttachItem(seat, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        person = place.Add<CharacterItem>("character1", x: 14);
        seat.AttachItem(person, DepthType.Ahead, BaseItem.AttachType.Sit, updatePosition: true, attachTypeIndex: -1);
    }

    /// <summary>
    /// Looked up on each use, because the printer is replaced after a reload.
    /// </summary>
    Node Nail => printer.model!.Find("Printer")!.Find("Nail")!;

    public void Dispose() => place.Dispose();

    [Fact]
    public void A_varnish_held_over_the_open_printer_paints_the_nails_of_whoever_sits_there()
    {
        var varnish = place.Add("hairdressernailpanda", x: 2);
        var pad = Nail.Position;
        place.Hold(varnish, pad.X, pad.Y);
        // The same hold over the closed printer must leave the nails at 0, which shows that the
        // later change depends on the open lid.
        place.Run(seconds: 1);
        Assert.Equal(0, person.fingernailId);
        place.Drop(varnish, 2, 1);

        Open();
        Assert.Equal((true, false), (printer.model!.Find("Printer")!.Active, Nail.Active));
        place.Hold(varnish, pad.X, pad.Y);
        place.Run(seconds: 4.5f);
        Assert.Equal((6, 1), (person.fingernailId, place.TimesHeard("sound_blink")));
        Assert.Equal((true, 1), (Nail.Active, Nail.GetComponent<SpriteRenderer>()!.Color.A));
        place.Release();

        // They are saved with the person, and shown again.
        printer = place.Reload(printer);
        // The person is fetched again by id, so that the saved number is read and not the one in
        // the earlier object.
        person = (CharacterItem)place.Scene.GetItemById("character1")!;
        Assert.Equal((6, 6, true), (person.fingernailId, printer.nailIndex, Nail.Active));
        person.ReleaseFromParent();
        Assert.Equal((0, false), (printer.nailIndex, Nail.Active));
    }

    [Fact]
    public void While_the_lid_moves_the_printer_is_hidden_and_takes_no_tap_and_no_tool()
    {
        place.Tap(printer.model!.Find("Spine")!);
        // At 0.2 seconds the lid is still moving: isOpen is already true, but CanColl refuses
        // tools until isPlaying ends.
        place.Run(seconds: 0.2f);
        Assert.Equal((true, true, false, false), (printer.isOpen, printer.isPlaying, printer.CanColl(), printer.model.Find("Printer")!.Active));
        // Had this touch counted, it would have closed the printer again.
        printer.QuicklyTouch(null);
        Assert.True(printer.isOpen);
        place.Run(seconds: 1);
        Assert.True(printer.CanColl());
    }

    [Theory]
    [InlineData("block", 2)]
    [InlineData("hairdressernailfrog", 5)]
    public void A_tool_without_a_design_prints_the_second_one(string tool, int design)
    {
        Open();
        // Called directly, so no holding time is needed and the design can be read at once.
        printer.OnCollAction(place.Add(tool, x: 2));
        Assert.Equal(design, person.fingernailId);
    }

    void Open()
    {
        // One second lets the lid come to rest; before that the printer takes no tool.
        printer.QuicklyTouch(null);
        place.Run(seconds: 1);
    }
}
