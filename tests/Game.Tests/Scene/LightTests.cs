/*
 * Checks how LightManager works out the light of a place. One test reports lamps through
 * GlobalEventSystem and reads the sum in `sceneLightVal`, the other sets sun, rain and brightness
 * and reads the colour that reaches the shader.
 */
namespace Brambletown.Game.Tests;

public sealed class LightTests : IDisposable
{
    readonly TestPlace place = new();
    readonly Scene scene = Scene.Instance;
    readonly LightManager light = LightManager.Instance;

    public void Dispose() => place.Dispose();

    static void Lamp(string index, params object[] state) => GlobalEventSystem.Fire(new(GameEvent.OPEN_CLOSE_LAMP, (object[])[index, .. state]));

    [Fact]
    public void Lamps_add_up_to_the_light_of_the_place()
    {
        Assert.Equal(0.5f, light.sceneLightVal);
        // The second report of "a" replaces the first: 0.5 + 0.2 + 0.2 = 0.9. The percentage then
        // halves the sum to 0.45. Without "a" it is (0.5 + 0.2) * 0.5 = 0.35, and "c", which was
        // never lit, changes nothing.
        Lamp("a", true, 0.1f);
        Lamp("a", true, 0.2f);
        Lamp("b", true, 0.2f);
        Assert.Equal(0.9f, light.sceneLightVal, 5);
        scene.ChangeSceneLightPercent(0.5f);
        Assert.Equal(0.45f, light.sceneLightVal, 5);
        Lamp("a", false);
        Lamp("c", false);
        Assert.Equal(0.35f, light.sceneLightVal, 5);

        // Entering a place drops both the lamps and the percentage.
        place.Enter(TestPlace.BareRoom);
        Assert.Equal(0.5f, light.sceneLightVal);
    }

    /// <summary>
    /// Brightness is held between 0 and 1 and blends from the night colour to white: -2 gives 0.357
    /// for red, 7 gives 1, and 0.5 the middle, (0.357 + 1) / 2 = 0.6785. Without sun the colour is
    /// 0.5, from which a rain number of 2 takes 0.02.
    /// </summary>
    [Theory]
    [InlineData(0.5f, true, 0, 0.6785f, 0.7215f, 0.751f)]
    [InlineData(1, false, 0, 0.5f, 0.5f, 0.5f)]
    [InlineData(1, false, 2, 0.48f, 0.48f, 0.48f)]
    [InlineData(-2, true, 0, 0.357f, 0.443f, 0.502f)]
    [InlineData(7, true, 0, 1, 1, 1)]
    public void Brightness_night_and_rain_make_the_colour(float brightness, bool isSun, int rain, float red, float green, float blue)
    {
        light.isSun = isSun;
        light.SetRainItemNum(rain);
        light.SetSceneLight(brightness, isMute: false, needSun: true);
        var color = Shader.GetGlobalColor(Shader.SceneLight);
        Assert.Equal((red, green, blue), (MathF.Round(color.R, 4), MathF.Round(color.G, 4), MathF.Round(color.B, 4)));
    }
}
