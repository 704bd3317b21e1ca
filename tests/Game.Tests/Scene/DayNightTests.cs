/*
 * Checks when a place shows its day or night picture and what colour its light has. Two things
 * decide: LightManager.isSun, and the share of lamps that burn, which outdoors can bring on the
 * night by itself. Some tests enter real maps and look at which child of the sky node is shown;
 * the others build a bare sky with a MoonlightObject and read the global shader colour. The light
 * is global state, so the order of the calls within a test matters.
 */
namespace Brambletown.Game.Tests;

public class DayNightTests
{
    [Theory]
    [InlineData(1, "PaneLiving", true, false, "Day")]
    [InlineData(1, "PaneLiving", false, true, "Night")]
    [InlineData(4, "Sky", true, true, "Day")]
    [InlineData(4, "Sky", true, false, "Night")]
    [InlineData(4, "Sky", false, true, "Night")]
    public void The_sky_follows_the_time_of_day_and_outdoors_also_the_lamps(int mapId, string sky, bool isSun, bool doLampsBurn, string shown)
    {
        using var place = new TestPlace();
        // The time of day is set before the place is entered, and the lamps are closed only after
        // a frame has run in it.
        LightManager.Instance.isSun = isSun;
        place.Enter(mapId);
        place.Run(frames: 1);
        if (!doLampsBurn)
            foreach (var lamp in place.Scene.GetAllItem().OfType<LampItem>()) lamp.SetState(LampItem.State.Close);
        // The list must hold exactly one name, so day and night shown together fail as well as
        // neither.
        Assert.Equal([shown], Node.FindAnywhere(sky)!.GetChildren().Where(child => child.IsShown).Select(child => child.Name));
    }

    [Theory]
    [InlineData(38, 3, "Day")]
    [InlineData(38, 2, "Night")]
    [InlineData(41, 2, "Day")]
    [InlineData(41, 1, "Night")]
    public void The_sun_is_gone_before_the_last_lamp_is_out(int mapId, int burning, string shown)
    {
        using var place = new TestPlace();
        place.Enter(mapId);
        place.Run(frames: 1);
        // Closes all but the first few lamps. In map 38 three burning lamps still mean day and two
        // mean night, so the change comes while some are still lit.
        foreach (var lamp in place.Scene.GetAllItem().OfType<LampItem>().Skip(burning)) lamp.SetState(LampItem.State.Close);
        Assert.True(Node.FindAnywhere("Sky")!.Find(shown)!.IsShown);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(0.6f, true)]
    [InlineData(0.4f, false)]
    public void Outdoors_the_sun_lights_everything_until_most_lamps_are_out(float lamps, bool isDay)
    {
        using var place = new TestPlace();
        var sky = new Node("Sky").AddComponent<MoonlightObject>();
        (sky.color, sky.isOutdoors) = (new(0.5f, 0.5f, 1), true);
        place.Run(frames: 1);
        LightManager.Instance.SetSceneLight(lamps, isMute: false, needSun: true);
        // Full white stands for day. With 0.6 of the lamps it still holds, with 0.4 it doesn't, so
        // the change lies between the two.
        Assert.Equal(isDay, Shader.GetGlobalColor(Shader.SceneLight) == Color.White);
    }

    [Theory]
    [InlineData(42, "Pictures")]
    [InlineData(1135, "Sky")]
    public void The_button_that_dims_a_place_makes_it_night_there(int mapId, string sky)
    {
        using var place = new TestPlace();
        place.Enter(mapId);
        place.Run(frames: 1);
        var button = place.Scene.GetAllItem().OfType<DayNightBtnItem>().Single();
        // Night comes first, so that the second round shows the way back to day. The names of the
        // states are also the names of the nodes looked for.
        foreach (var state in new[] { DayNightBtnItem.State.Night, DayNightBtnItem.State.Day })
        {
            button.SetState((int)state);
            Assert.True(Node.FindAnywhere(sky)!.Find(state.ToString())!.IsShown);
        }
    }

    [Fact]
    public void The_moon_lights_its_place_while_it_is_night_there()
    {
        using var place = new TestPlace();
        var light = LightManager.Instance;
        var day = Shader.GetGlobalColor(Shader.SceneLight);
        var sky = new Node("Sky");
        sky.AddComponent<MoonlightObject>().color = new(0.5f, 0.5f, 1);
        place.Run(frames: 1);
        Assert.Equal(day, Shader.GetGlobalColor(Shader.SceneLight));

        // A room without lamps is dim by day, and the moon has no part in it.
        light.SetSceneLight(0, isMute: false, needSun: true);
        Assert.Equal(LightManager.minSceneLightColor, Shader.GetGlobalColor(Shader.SceneLight));

        light.isSun = false;
        light.SetSceneLight(1, isMute: false, needSun: true);
        Assert.Equal(new(0.5f, 0.5f, 1), Shader.GetGlobalColor(Shader.SceneLight));
        light.SetSceneLight(0, isMute: false, needSun: true);
        // Without lamps the blue of the moon, which is 1 when they burn, is dimmed but stays well
        // above the value checked at the end.
        Assert.InRange(Shader.GetGlobalColor(Shader.SceneLight).B, 0.6f, 0.9f);

        // A show that darkens its stage keeps it dark, and gives the moon back.
        var moonlight = Shader.GetGlobalColor(Shader.SceneLight);
        light.SetSpecifySceneLight(true, new(0.1f, 0.1f, 0.1f));
        Assert.Equal(new(0.1f, 0.1f, 0.1f), Shader.GetGlobalColor(Shader.SceneLight));
        light.SetSpecifySceneLight(false, default);
        Assert.Equal(moonlight, Shader.GetGlobalColor(Shader.SceneLight));

        sky.Destroy();
        place.Run(frames: 1);
        // The light is still set to night without lamps. Once the sky is gone, blue falls from at
        // least 0.6 to below 0.3, so the moon was what held it up.
        Assert.True(Shader.GetGlobalColor(Shader.SceneLight).B < 0.3f);
    }
}
