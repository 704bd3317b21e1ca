/*
 * Tests telephones, their chargers and a cuckoo clock by tapping them and by dropping things onto
 * and off them. What an item does depends on what is attached to it: the cow needs her horns to
 * ring, a phone sleeps in its charger, and the bus blinks only while a charger on it holds a
 * phone. The helpers look items up by id, so they also work after ComeBack has brought the scene
 * back.
 */
namespace Brambletown.Game.Tests;

public sealed class PhoneTests : MakerTests
{
    const string Cow = "fountaintelephone", Horns = "fountainreceiver";
    /// <summary>
    /// Basket takes a phone directly, whereas Bus takes a Charger, which in turn holds the phone.
    /// </summary>
    const string CatPhone = "busstationphone", DogPhone = "policephonedog", Basket = "policecharger", Charger = "busstationcharger", Bus = "busstationchargers";

    Node Part(string id, string path) => Item(id).model!.Find(path)!;

    /// <summary>
    /// Ringing is a looping sound, so a single moo isn't taken for it.
    /// </summary>
    bool IsLoud(string id) => Item(id).audioPlayer?.source is { IsPlaying: true, Loop: true };

    int Screen(string id) => ((ClickChangerHItem)Item(id)).index;

    int Dots() => Part(Bus, "RedPoint").Children.Count(dot => dot.Active);

    [Fact]
    public void The_cow_rings_while_she_has_her_horns_and_moos_without_them()
    {
        var cow = place.Add(Cow, x: 5);
        PutOn(cow, place.Add(Horns, x: 9), height: 2.6f);
        Assert.Equal(cow, Item(Horns).parentItem);
        Tap(Cow);
        Assert.True(IsLoud(Cow));
        Tap(Cow);
        Assert.False(IsLoud(Cow));
        Tap(Cow);
        // The cow is ringing at this moment, so taking her horns away must silence her without a
        // tap.
        place.Drop(Item(Horns), x: 11, y: 1);
        Assert.Equal((null, false), (Item(Horns).parentItem, IsLoud(Cow)));

        // Counted beforehand, so that only the moo of the next tap is compared.
        var before = place.TimesHeard("sound_cow");
        Tap(Cow, thenWait: 0.4f);
        Assert.InRange(MathF.Abs(MathF.IEEERemainder(Part(Cow, "Wheel").LocalRotation, 360)), 0.5f, 180);
        place.Run(1.6f);
        Assert.Equal((before + 1, 0f), (place.TimesHeard("sound_cow"), Part(Cow, "Wheel").LocalRotation));
    }

    [Fact]
    public void A_charged_phone_sleeps_and_then_shows_its_old_screen()
    {
        var basket = place.Add(Basket, x: 5);
        place.Add(DogPhone, x: 9);
        Tap(DogPhone);
        Tap(DogPhone);
        Assert.Equal(3, Screen(DogPhone));
        PutOn(basket, Item(DogPhone), height: 0.5f);
        // Screen 0 is the sleeping one; the chosen 3 must be kept aside for the moment the phone
        // is taken out.
        Assert.Equal((basket, 0, true), (Item(DogPhone).parentItem, Screen(DogPhone), Part(DogPhone, "Charging").Active));
        Assert.False(basket.CanPlaceItem(place.Add(CatPhone, x: 12)));
        place.Drop(Item(DogPhone), x: 9, y: 1);
        Assert.Equal((3, false), (Screen(DogPhone), Part(DogPhone, "Charging").Active));

        // A screen that was chosen meanwhile stays, and a phone that was saved asleep goes on charging.
        PutOn(basket, Item(DogPhone), height: 0.5f);
        ComeBack();
        Assert.Equal((0, true), (Screen(DogPhone), Part(DogPhone, "Charging").Active));
        // Moves the sleeping phone from 0 to 1. When it is taken out, 1 has to stay and the
        // remembered 3 must not come back.
        Tap(DogPhone);
        place.Drop(Item(DogPhone), x: 9, y: 1);
        Assert.Equal(1, Screen(DogPhone));
        Assert.False(Item(Basket).CanPlaceItem(place.Add("block", x: 14)));
    }

    [Fact]
    public void The_bus_blinks_as_long_as_it_feeds_a_phone()
    {
        var bus = place.Add(Bus, x: 5);
        var (left, right) = (place.Add(Charger, x: 9), place.Add(Charger, x: 11));
        foreach (var (charger, x) in new[] { (left, 4.4f), (right, 5.4f) })
        {
            place.Drop(charger, x, y: 2.4f);
            place.Run(1f);
            Assert.Equal(bus, charger.parentItem);
        }
        // Chargers alone don't make the bus blink; it takes a phone in one of them.
        Assert.Equal(0, Dots());
        var phones = new[] { place.Add(CatPhone, x: 9), place.Add(DogPhone, x: 11) };
        place.Drop(phones[0], x: 4.4f, y: 2.7f);
        place.Run(1.5f);
        Assert.Equal(left, phones[0].parentItem);
        var most = 0;
        // The number of dots changes while it blinks, so the highest of 15 looks within three
        // seconds is taken.
        for (var step = 0; step < 15; step++)
        {
            place.Run(0.2f);
            most = Math.Max(most, Dots());
        }
        Assert.Equal(3, most);
        place.Drop(phones[1], x: 5.4f, y: 2.7f);
        place.Run(1f);
        Assert.Equal(right, phones[1].parentItem);
        place.Drop(phones[0], x: 9, y: 1);
        place.Run(1f);
        // The other phone is still fed, so at least one dot must be lit whenever one looks.
        Assert.InRange(Dots(), 1, 3);
        // It leaves with its phone, and comes back with it.
        place.Drop(right, x: 11, y: 1);
        place.Run(2f);
        // The phone is still in its charger, but as that is off the bus, no dot may be left.
        Assert.Equal((right, 0), (phones[1].parentItem, Dots()));
        place.Drop(right, x: 5.4f, y: 2.4f);
        place.Run(2f);
        Assert.InRange(Dots(), 1, 3);
    }

    [Fact]
    public void A_dial_runs_back_and_a_cuckoo_comes_out_once()
    {
        place.Scene.SetBehaviour<DialTelephoneItem>("baretelephone");
        place.Scene.SetBehaviour<CuckooClockItem>("barecuckoo");
        place.Add("baretelephone", x: 5);
        place.Add("barecuckoo", x: 9);
        var (wheel, nest) = (Part("baretelephone", "Wheel"), Part("barecuckoo", "CuckooClock"));
        Tap("baretelephone", thenWait: 0.2f);
        Assert.InRange(MathF.IEEERemainder(wheel.LocalRotation, 360), -90, -60);
        // A tap while the dial turns is ignored: one sound is heard, and after 2.4 seconds in all
        // the wheel is exactly at rest.
        Tap("baretelephone", thenWait: 2.2f);
        Assert.Equal((0f, 1), (wheel.LocalRotation, place.TimesHeard("sound_dial_phone")));

        var rest = nest.LocalPosition.X;
        Tap("barecuckoo", thenWait: 0.8f);
        Assert.Equal(rest + 0.57f, nest.LocalPosition.X, 0.001f);
        // The cuckoo is out when this tap comes, and it must neither call again nor stay out
        // longer.
        Tap("barecuckoo", thenWait: 1.5f);
        Assert.Equal((rest, 0f), (nest.LocalPosition.X, Part("barecuckoo", "CuckooClock/Sprite").LocalRotation));
        Assert.Equal(1, place.TimesHeard("sound_cuckoo_clock"));
    }
}
