/*
 * Tries out scanners that show a face, a body, a fingerprint or a picture, and gates that beep at
 * what passes. Most tests start a scan, stop partway to compare the position of the line and the
 * strength of the picture, and then run on to its end. Counted sounds tell whether a second tap or
 * call has started the scan anew. Positions and colours are compared through Near, as the time
 * steps don't hit the exact values.
 */
namespace Brambletown.Game.Tests;

public sealed class ScannersTests : IDisposable
{
    const string Scan = "sound_face_scanner_1", Beep = "sound_di";

    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    static Sprite? Picture(BaseItem item, string path) => item.model!.Find(path)!.GetComponent<SpriteRenderer>()!.Sprite;

    [Theory]
    [InlineData("character7", "Body1", "Body2")]
    [InlineData("character24", "Body2", "Body1")]
    public void The_elephant_shows_the_face_of_whoever_stands_on_the_mat(string who, string shown, string hidden)
    {
        var elephant = place.Add("policefacescreen", x: 3);
        var mat = place.Add("policefacemat", x: 6);
        var somebody = place.Add(who, x: 10);
        var head = elephant.model!.Find("Displayer/Head")!;
        Assert.False(head.Active);

        place.Drop(somebody, x: 6, y: 1.6f);
        // Somebody stands on the mat, but the face appears on the elephant, a separate item.
        Assert.Equal((mat, true, 1), (somebody.parentItem, head.Active, place.TimesHeard(Scan)));
        Assert.Equal((true, false), (head.Find(shown)!.Active, head.Find(hidden)!.Active));

        elephant = place.Reload(elephant);
        head = elephant.model!.Find("Displayer/Head")!;
        // The face is back after the reload, but without a second scanning sound.
        Assert.Equal((true, 1), (head.Active, place.TimesHeard(Scan)));
        // Fetched again after the reload, so that the face is compared with the character now in
        // the scene.
        somebody = place.Scene.GetItemById(who)!;
        foreach (var part in new[] { "Eye", "Mouth", "Nose", "Brow" })
        {
            var own = Picture(somebody, $"Body/Head/Face/{part}/Sprite");
            // Without this, two missing pictures would pass as equal.
            Assert.NotNull(own);
            Assert.Equal(own, Picture(elephant, $"Displayer/Head/Face/{part}/Sprite"));
        }
        place.Drop(somebody, x: 11, y: 1.6f);
        Assert.False(head.Active);
    }

    [Fact]
    public void A_part_of_the_face_is_kept_taken_away_or_reported()
    {
        place.Add("character7", x: 8);
        place.Add("policefacescreen", x: 3);
        var face = new FaceScannerFaceObject(place.Reload("policefacescreen").model!.Find("Displayer/Head")!);
        var eye = face.transform.Find("Face/Eye/Sprite")!.GetComponent<SpriteRenderer>()!;
        // 1 sets a picture, -1 keeps the present one and 0 takes it away, all without a message. A
        // number that has no picture is reported in the log.
        face.SetEye(1);
        var first = eye.Sprite;
        Assert.NotNull(first);
        face.SetEye(-1);
        Assert.Equal(first, eye.Sprite);
        face.SetEye(0);
        Assert.Null(eye.Sprite);
        Assert.Empty(place.Logged);
        face.SetEye(99999);
        Assert.StartsWith("eye配置不存在：99999", Assert.Single(place.Logged).Message);
    }

    [Fact]
    public void The_bat_looks_into_somebody_once_and_from_the_start_after_a_break()
    {
        var bat = place.Add<FaceScannerBItem>("policebodyscreen", x: 4);
        var (line, body) = (bat.model!.Find("Displayer/Line")!, bat.model.Find("Displayer/Body")!.GetComponent<SpriteRenderer>()!);
        bat.SetDisplayerVisible(true, isPlaySound: true);
        place.Run(seconds: 1);
        // Asking again in the middle must not restart the scan. If it did, the line would be back
        // at 0.23 and the body invisible.
        bat.SetDisplayerVisible(true, isPlaySound: true);
        Assert.Equal(1, place.TimesHeard(Scan));
        // Half of the scan is over: the line is at 1.31 and will be back at 0.23 after two
        // seconds, while the body gets clearer all the time.
        Assert.Equal((1.31f, 0.5f), (line.LocalPosition.Y, body.Color.A), new Near());

        bat.SetDisplayerVisible(false, isPlaySound: false);
        Assert.False(bat.model.Find("Displayer")!.Active);
        // Hiding has broken the scan off at half, so showing again begins with the line at 0.23
        // and no body.
        bat.SetDisplayerVisible(true, isPlaySound: false);
        Assert.Equal((0.23f, 0), (line.LocalPosition.Y, body.Color.A), new Near());
        place.Run(seconds: 2.1f);
        Assert.Equal((0.23f, 1), (line.LocalPosition.Y, body.Color.A), new Near());
    }

    sealed class Near : IEqualityComparer<(float, float)>
    {
        public bool Equals((float, float) one, (float, float) other) =>
            MathF.Abs(one.Item1 - other.Item1) < 0.03f && MathF.Abs(one.Item2 - other.Item2) < 0.03f;

        /// <summary>
        /// Pairs that count as equal need the same hash code, and with a tolerance no code made
        /// from the values can promise that, so all pairs share one.
        /// </summary>
        public int GetHashCode((float, float) pair) => 0;
    }

    [Fact]
    public void The_frog_rolls_a_number_and_looks_into_it_at_the_next_tap()
    {
        var frog = place.Add<FaceScannerCItem>("policenumberpad", x: 4);
        var (places, line) = (frog.model!.Find("Displayer/Num")!, frog.model.Find("Displayer/Line")!);
        while (frog.num == 0) place.Tap(frog);
        // The loop before this taps until a number other than 0 is rolled; a 7 would be shown as
        // 007.
        Assert.Equal($"{frog.num:000}", TestPlace.ReadDigits(places));

        place.Tap(frog);
        Assert.Equal(("000", true, 1), (TestPlace.ReadDigits(places), line.Active, place.TimesHeard(Scan)));
        // During the scan a tap rolls nothing and only gives the error sound.
        place.Tap(frog);
        Assert.Equal((0, 1), (frog.num, place.TimesHeard("sound_error")));
        place.Run(seconds: 2);
        Assert.False(line.Active);
        while (frog.num == 0) place.Tap(frog);
        // Once the line is gone, taps roll again without another error.
        Assert.Equal(1, place.TimesHeard("sound_error"));
    }

    [Fact]
    public void A_fingerprint_is_read_for_two_seconds()
    {
        var cat = place.Add("policefingerprint", x: 4, y: 4);
        var (print, line) = (cat.model!.Find("Fingerprint")!, cat.model.Find("ScannerLine")!);
        place.Tap(cat);
        place.Run(seconds: 0.9f);
        // Comes in the middle of the reading and is ignored. Otherwise 0.9 seconds would be left
        // when two seconds have passed since the first tap.
        place.Tap(cat);
        Assert.Equal((true, 1), (print.Active, place.TimesHeard(Beep)));
        Assert.Equal((-0.216f, 0.8f), (line.LocalPosition.Y, print.GetComponent<SpriteRenderer>()!.Color.A), new Near());
        place.Run(seconds: 1.1f);
        Assert.False(print.Active || line.Active);
    }

    [Theory]
    [InlineData("policegate", "Light", "character7", "duck", 0.5f)]
    [InlineData("policegate", "Light", "character24", "duck", 0.5f)]
    [InlineData("postofficescanner", "Light/On", "duck", "character7", 0.2f)]
    public void A_gate_beeps_and_shines_only_at_its_own_kind(string id, string light, string noticed, string ignored, float seconds)
    {
        var gate = place.Add(id, x: 5);
        var lamp = gate.model!.Find(light)!;
        var (one, other) = (place.Add(noticed, x: 9), place.Add(ignored, x: 12));
        place.Run(seconds: 1);
        Assert.Equal((false, 0), (lamp.Active, place.TimesHeard(Beep)));

        place.Drop(other, x: 5, y: 1.5f);
        Assert.Equal(0, place.TimesHeard(Beep));
        // Clears the gate before the other kind is tried.
        place.Drop(other, x: 14, y: 1.5f);

        // The thing is carried in by hand and not dropped, so the gate has to notice it while it
        // is still held.
        place.Press(one.Node);
        place.Run(1);
        place.Move(new Vector2(5, 1.8f));
        // Stops as soon as the lamp lights up, as it shines only briefly, and gives up after 60
        // steps.
        for (var frame = 0; frame < 60 && !lamp.Active; frame++) place.Run(1);
        Assert.Equal((true, 1), (lamp.Active, place.TimesHeard(Beep)));
        place.Run(seconds);
        // The light goes out although the thing is still held in the gate.
        Assert.False(lamp.Active);
        place.Release();
    }

    [Fact]
    public void The_mole_shows_one_picture_after_the_other_and_remembers_which()
    {
        var mole = place.Add<ItemScannerCItem>("policexray", x: 5);
        // Taps four times and joins the numbers: 1, 2, 3 and then 0 again.
        Assert.Equal("1230", string.Concat(Enumerable.Range(0, 4).Select(_ =>
        {
            place.Tap(mole);
            return mole.index;
        })));
        place.Tap(mole);
        var shown = Picture(mole, "Light");
        mole = place.Reload(mole);
        // The pictures are compared by name, so the test doesn't depend on getting the same object
        // after the reload.
        Assert.Equal((1, shown?.Name), (mole.index, Picture(mole, "Light")?.Name));
        place.Drop(place.Add("duck", x: 10), x: 5, y: 2);
        Assert.Equal(1, place.TimesHeard(Beep));
    }
}
