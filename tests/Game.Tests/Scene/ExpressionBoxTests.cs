/*
 * Plays with the strip of moods and poses by taps and drags, as a child would, and checks the
 * faces and poses of people as well as the buttons shown. Press does a tap and waits, and Strip
 * and Buttons look up their nodes anew each time, so they also fit after another place was
 * entered. The chosen set and its page have to outlast that change, and an open drawer takes the
 * strip's room.
 */
namespace Brambletown.Game.Tests;

/// <summary>Moods and poses come from the strip to people.</summary>
public sealed class ExpressionBoxTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    static Node Strip => Node.FindAnywhere("ExpressionBox")!;

    static Node Buttons => Strip.Find("Expression/Btns")!;

    /// <summary>What the buttons show, from left to right.</summary>
    static string[] Shown => [.. Buttons.GetChildren().Where(btn => char.IsDigit(btn.Name[^1]) && btn.Active).Reverse().Select(btn => btn.Children[0].Name)];

    /// <summary>
    /// "Btn" is the button that opens and closes the strip, and other names are paths below
    /// "Expression". The half second lets the strip finish its movement before the next step.
    /// </summary>
    void Press(string button)
    {
        place.Tap(button == "Btn" ? Strip.Find("Btn")! : Strip.Find("Expression/" + button)!);
        place.Run(0.5f);
    }

    [Fact]
    public void The_closed_strip_shows_the_chosen_set_also_in_the_next_place()
    {
        Assert.Equal("BtnExpressionOpen", Sign());
        Press("Btn");
        Press("BtnExchange");
        Press("Btn");
        Assert.Equal("BtnActionOpen", Sign());
        place.Enter(TestPlace.BareRoom);
        Assert.Equal("BtnActionOpen", Sign());

        static string? Sign() => Strip.Find("Btn/Open/Icon")?.GetComponent<SpriteRenderer>()!.Sprite?.Name;
    }

    [Fact]
    public void A_tap_is_for_who_was_touched_last_or_else_for_who_is_touched_next()
    {
        var (ida, pip) = (place.Add<CharacterItem>("ida", x: 4), place.Add<CharacterItem>("pip", x: 9));
        Press("Btn");
        // Nobody has been touched yet, so the mood waits: Ida still has E0 and gets E2 with the
        // tap on her. Later moods reach her directly.
        Press("Btns/Btn2");
        Assert.Equal(Face.Expression.E0, ida.face!.expression);
        place.Tap(ida.body!.transform);
        Assert.Equal(Face.Expression.E2, ida.face.expression);
        Press("Btns/Btn1");
        Assert.Equal(Face.Expression.E1, ida.face.expression);
        Press("Btns/BtnReset");
        Assert.Equal(Face.Expression.E0, ida.face.expression);

        // Poses are not for babies, moods are.
        place.Tap(pip.body!.transform);
        Press("BtnExchange");
        Press("Btns/Btn1");
        Assert.Equal(CharacterItem.ActionType.Normal, pip.actionType);
        place.Tap(ida.body.transform);
        Assert.Equal(CharacterItem.ActionType.ACTION_5, ida.actionType);
        Press("BtnExchange");
        place.Tap(pip.body.transform);
        Press("Btns/Btn3");
        Assert.Equal(Face.Expression.E3, pip.face!.expression);
    }

    [Fact]
    public void Pulled_off_the_strip_a_mood_goes_to_everybody_it_touches()
    {
        var (ida, tom) = (place.Add<CharacterItem>("ida", x: 4), place.Add<CharacterItem>("tom", x: 9));
        Press("Btn");
        place.Press(Strip.Find("Expression/Btns/Btn3")!);
        place.Run(frames: 2);
        // Pressing the button alone changes nobody. Only the finger's way over a face does, and
        // one pull serves both people in turn.
        Assert.Equal(Face.Expression.E0, tom.face!.expression);
        foreach (var person in (CharacterItem[])[tom, ida])
        {
            place.Move(person.face!.transform);
            place.Run(1f);
            Assert.Equal(Face.Expression.E3, person.face.expression);
        }
        place.Release();
        place.Run(1f);
        // Only the button in the strip is left, and the copy that followed the finger is gone.
        Assert.Single(place.FindAll("Btn3"));
        // A hasty hand has let go before the mood is there.
        place.Drag(Strip.Find("Expression/Btns/Btn2")!, tom.face!.transform, seconds: 0.15f);
        place.Run(1f);
        Assert.Equal(Face.Expression.E2, tom.face.expression);
    }

    [Fact]
    public void Pages_go_round_and_outlast_the_place()
    {
        Press("Btn");
        Assert.Equal(["BtnExpression1", "BtnExpression2", "BtnExpression3", "BtnExpression8", "BtnExpression5", "BtnExpression6"], Shown);
        Press("Btns/BtnLast");
        // Going back from the first page leads to the last one, which has just two moods. Next
        // leads from there to the first again.
        Assert.Equal(["BtnExpression31", "BtnExpression32"], Shown);
        Press("BtnExchange");
        // The other set has a page of its own, so the moods are still on their last page when they
        // return.
        Assert.Equal("BtnAction5", Shown[0]);
        place.Enter(TestPlace.BareRoom);
        Press("Btn");
        Assert.Equal("BtnAction5", Shown[0]);
        Press("BtnExchange");
        Assert.Equal(["BtnExpression31", "BtnExpression32"], Shown);
        Press("Btns/BtnNext");
        Assert.Equal("BtnExpression1", Shown[0]);
    }

    [Fact]
    public void It_makes_room_for_the_drawer()
    {
        var open = Strip.Find("Btn/Open")!.GetComponent<SpriteRenderer>()!;
        var drawer = Node.FindAnywhere("StorageBox")!.Find("Btn")!.Children[0];
        place.Tap(drawer);
        place.Run(1f);
        Assert.Equal(0, open.Color.A);
        Press("Btn");
        // While the drawer is open, the button is invisible and a tap on it mustn't open the
        // strip.
        Assert.False(Strip.Find("Expression")!.Active);
        place.Tap(drawer);
        place.Run(1f);
        Assert.Equal(1, open.Color.A);

        // Two children press the drawer's button at the same moment.
        place.Press(drawer, finger: 0);
        place.Press(drawer, finger: 1);
        place.Run(1);
        place.Release(0);
        place.Release(1);
        place.Run(1f);
        Press("Btn");
        // That the strip opens shows that both fingers together haven't left it hidden for the
        // drawer.
        Assert.True(Strip.Find("Expression")!.Active);
    }
}
