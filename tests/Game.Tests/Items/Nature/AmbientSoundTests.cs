/*
 * Checks items that make sound by themselves: a loop that is switched on and off, and a gust that
 * returns after a pause. Both tests count how often a sound was started and read the range of the
 * item's audio player.
 */
namespace Brambletown.Game.Tests;

public sealed class AmbientSoundTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Fact]
    public void A_switched_loop_begins_once_and_ends()
    {
        var train = place.Add<AudioPlayerBItem>("s121audioplayer1", x: 5);
        train.SetAudioState(true);
        train.SetAudioState(true);
        Assert.Equal((1, 30), (place.TimesHeard("sound_railwaystation_rolling"), train.audioPlayer!.range));
        train.SetAudioState(false);
        Assert.Null(train.audioPlayer);
    }

    /// <summary>
    /// The first number is the range, then come the shortest and the longest pause. In ten seconds
    /// a pause of 3 gives gusts at 3, 6 and 9; pauses from 2 to 4 give between two and five. After
    /// 1.5 seconds none can have come.
    /// </summary>
    [Theory]
    [InlineData("25,3", 3, 3)]
    [InlineData("25,2,4", 2, 5)]
    public void A_gust_comes_after_each_pause(string scriptParams, int fewest, int most)
    {
        SceneModel.Instance.GetItemData("weatherstationgust")!.scriptParams = scriptParams;
        var gust = place.Add("weatherstationgust", x: 5);
        place.Run(seconds: 1.5f);
        Assert.Equal(0, place.TimesHeard("sound_weatherstation_gust"));
        place.Run(seconds: 8.5f);
        Assert.InRange(place.TimesHeard("sound_weatherstation_gust"), fewest, most);
        Assert.Equal(25, gust.audioPlayer!.range);
    }
}
