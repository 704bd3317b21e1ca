/*
 * Plays the instruments of the music house with fingers and drumsticks and counts the sounds that
 * are heard. Keys answer to the fingers on them, each finger holding one key at a time. Drums
 * answer to taps, to a stick that a finger holds over them and to a stick in somebody's hand, and
 * each of these has its own rhythm. The counts run on through a whole test, so later numbers
 * include earlier strikes.
 */
namespace Brambletown.Game.Tests;

public sealed class InstrumentTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>
    /// A key shows one of two pictures, and both are checked so that a half-changed key doesn't
    /// count as down.
    /// </summary>
    static bool IsDown(Node key) => key.Find("Down")!.Active && !key.Find("Up")!.Active;

    /// <summary>
    /// Tones are numbered in semitones from C4 = 1, which makes E4 the 5th and G4 the 8th.
    /// </summary>
    int Tone(int number) => place.TimesHeard("sound_musichouse_piano_" + number);

    [Fact]
    public void Three_resting_fingers_strike_a_chord_once_and_each_lets_go_of_its_own_key()
    {
        var keys = place.Add("musichousepiano", x: 8).model!.Find("Keys")!;
        Node[] chord = [keys.Find("C4")!, keys.Find("E4")!, keys.Find("G4")!];
        for (var finger = 0; finger < 3; finger++) place.Press(chord[finger], finger);
        // A second of rest is many frames, and none of them may strike a key again.
        place.Run(seconds: 1);
        Assert.Equal((1, 1, 1), (Tone(1), Tone(5), Tone(8)));
        Assert.All(chord, key => Assert.True(IsDown(key)));
        place.Release(finger: 1);
        place.Run(1);
        Assert.Equal([true, false, true], chord.Select(IsDown));
    }

    [Fact]
    public void A_finger_that_slides_strikes_each_key_as_it_comes_onto_it()
    {
        var piano = place.Add("musichousepiano", x: 8);
        var keys = piano.model!.Find("Keys")!;
        // Low on the keys, where no black ones lie between: from C4 to E4 the finger meets 1, 3
        // and 5, but not 2 and 4.
        Vector2 Below(string key) => keys.Find(key)!.Position.XY - new Vector2(0, 0.65f);
        place.Drag(Below("C4"), Below("E4"));
        Assert.Equal((1, 0, 1, 0, 1), (Tone(1), Tone(2), Tone(3), Tone(4), Tone(5)));
        place.Tap(Below("E4"));
        Assert.Equal(2, Tone(5));
        Assert.DoesNotContain(keys.Children, IsDown);

        // Off the keys it goes on holding the last one.
        place.Press(Below("C4"));
        place.Run(1);
        place.Move(piano.GetPosition().XY + new Vector2(0, 0.4f));
        place.Run(2);
        place.Move(Below("C4"));
        place.Run(2);
        // One strike from the slide and one from the press. Coming back to the key that was held
        // all the while adds none.
        Assert.Equal(2, Tone(1));

        // A click sound of the piano's own takes the place of the tones, so G4 isn't heard as
        // such.
        piano.itemData.clickSound = ["sound_musichouse_piano_1"];
        place.Tap(Below("G4"));
        Assert.Equal(0, Tone(8));
    }

    [Fact]
    public void Beside_its_keys_a_piano_is_ticklish()
    {
        var piano = place.Add("musichousepiano", x: 8);
        place.Tap(piano.model!.Find("Keys/E4")!);
        Assert.Equal((1, 0), (Tone(5), place.TimesHeard("sound_giggle")));
        // Above the keys, at the spot where the sliding finger left them.
        place.Tap(piano.GetPosition().XY + new Vector2(0, 0.4f));
        Assert.Equal((1, 1), (Tone(5), place.TimesHeard("sound_giggle")));
    }

    [Fact]
    public void The_keyboard_lights_a_key_by_itself_now_and_then_and_those_that_are_pressed()
    {
        var keys = place.Add("musichousecaterpillar", x: 8).model!.Find("Childs")!.Children;
        // A key is lit when its raised picture has any colour but white.
        int Lit() => keys.Count(key => key.Find("Up")!.GetComponent<SpriteRenderer>()!.Color != Color.White);
        place.Run(2);
        Assert.Equal(1, Lit());
        place.Run(seconds: 0.6f);
        Assert.Equal(0, Lit());
        place.Press(keys[7]);
        place.Run(1);
        // Keys are counted from 0 and their sounds from 1, so key 7 plays sound 8.
        Assert.Equal((1, 1), (Lit(), place.TimesHeard("sound_piano_2_8")));
        place.Release();
        place.Run(1);
        Assert.Equal(0, Lit());
    }

    /// <summary>
    /// The first stroke is a plain beat; the quick ones after it share one roll, which is started
    /// once and kept going. Without strokes it grows quieter and is gone within 1.4 seconds.
    /// </summary>
    [Fact]
    public void Quick_strokes_keep_up_a_roll_that_fades_when_they_end_and_a_slow_one_stops_it()
    {
        var drum = place.Add<TangGuItem>("musichousedrum", x: 8);
        void Strike(float pause, float seconds = TestStage.QuickTap)
        {
            place.Tap(drum, seconds: seconds);
            place.Run(pause);
        }
        for (var i = 0; i < 5; i++) Strike(pause: 0.25f, seconds: TestStage.ChildsTap);
        Assert.Equal((1, 1), (place.TimesHeard("sound_musichouse_drum"), place.TimesHeard("sound_musichouse_drum_roll")));
        var loudest = drum.audioPlayer!.source.Volume;
        place.Run(seconds: 0.7f);
        Assert.InRange(drum.audioPlayer!.source.Volume, 0.2f * loudest, 0.8f * loudest);
        place.Run(seconds: 0.7f);
        Assert.Null(drum.audioPlayer);

        // Two quick strokes are enough to bring the roll back.
        Strike(pause: 0.2f);
        Strike(pause: 0.2f);
        Assert.NotNull(drum.audioPlayer);
        // A slow stroke ends it at once, with no fading.
        drum.OnClick(quick: false);
        Assert.Null(drum.audioPlayer);
    }

    [Fact]
    public void A_stick_over_two_drums_beats_the_first_and_then_the_one_that_is_left()
    {
        var (drum, frog) = (place.Add("musichousedrum", x: 6), place.Add("musichousefrogdrum", x: 8.2f, y: 2));
        var stick = place.Add("musichousedrumstick", x: 3);
        place.Hold(stick, 6, 2.6f);
        place.Run(seconds: 3.2f);
        // Held still, the stick goes on beating by itself, a little more than a second apart.
        Assert.InRange(place.TimesHeard("sound_musichouse_drum"), 2, 3);
        Assert.Equal(0, place.TimesHeard("sound_musichouse_frogdrum_1"));
        // Between the two drums, within reach of both; farther on, just the frog is left.
        place.Move(new Vector2(7.4f, 2.6f));
        place.Run(seconds: 1);
        place.Move(new Vector2(9, 2.6f));
        place.Run(seconds: 3.2f);
        Assert.Equal(2, place.TimesHeard("sound_musichouse_frogdrum_1"), tolerance: 1);
        place.Release();
        place.Run(seconds: 1);
        // Let go, the stick returns to rest and leaves neither drum pressed.
        Assert.False(drum.model!.Find("ClickDown")!.Active || frog.model!.Find("ClickDown")!.Active);
        Assert.Equal(0, stick.model!.Find("RotatePoint")!.LocalRotation);
    }

    /// <summary>
    /// Unlike a stick held by a finger, one in a hand doesn't repeat its beat: three seconds at the
    /// drum give one stroke, and it has to leave and return for the next.
    /// </summary>
    [Fact]
    public void Somebody_who_holds_a_stick_strikes_once_each_time_that_it_meets_the_drum()
    {
        place.Add("musichousedrum", x: 10);
        var (person, stick) = (place.Add("character7", x: 4), place.Add("musichousedrumstick", x: 4));
        person.AttachItem(stick, DepthType.Front, BaseItem.AttachType.RightHandTake, updatePosition: true, attachTypeIndex: -1);
        place.Hold(person, 9, 1.5f);
        place.Run(seconds: 3);
        Assert.Equal(1, place.TimesHeard("sound_musichouse_drum"));
        place.Move(new Vector2(4, 1.5f));
        place.Run(seconds: 1);
        place.Move(new Vector2(9, 1.5f));
        place.Run(seconds: 1);
        Assert.Equal(2, place.TimesHeard("sound_musichouse_drum"));
    }

    [Fact]
    public void A_stick_also_strikes_that_is_given_to_somebody_who_is_just_being_carried()
    {
        place.Add("musichousedrum", x: 12);
        var (person, stick) = (place.Add("character7", x: 7), place.Add("musichousedrumstick", x: 3));
        var hand = person.Node.GetComponentsInTree<ItemComponentTrigger>().First(slot => slot.type == ItemComponentTrigger.Type.RightHand).Node;
        // The person is held by finger 1, which keeps the other finger free to bring the stick.
        place.Hold(person, 7, 3, finger: 1);
        place.Give(stick, hand);
        Assert.Same(person, stick.parentItem);
        // The hold began before the stick was there, and the stroke has to come all the same.
        place.Move(new Vector2(11, 1.5f), finger: 1);
        place.Run(seconds: 1);
        Assert.Equal(1, place.TimesHeard("sound_musichouse_drum"));
    }
}
