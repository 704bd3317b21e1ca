/*
 * Starts the game on a copy of its content in which one bundle is damaged, and checks that the
 * player gets the message about damaged files and ends on a screen that works. CopyContent makes
 * the copy and StartAgain runs the game on it; StartAgain without a folder returns to the intact
 * content. Visit lists the things of a place, so that the town can be compared before and after a
 * damaged run.
 */
namespace Brambletown.Game.Tests;

/// <summary>Files of the game itself are damaged. That must never look like a town that is lost.</summary>
public class DamagedPlaceTests : OpenGame
{
    const int Home = 1;

    [Theory]
    [InlineData("prefabs/map/map1", false)]
    [InlineData("assets/sprite/home", true)]
    [InlineData("prefabs/model/homewallliving", true)]
    [InlineData("assets/sprite/accessories", true)]
    public void The_player_is_told_and_the_town_stays_as_it_was(string bundle, bool opens)
    {
        // The visit on intact content gives the list to compare with, and shows that the message
        // doesn't come by itself.
        var things = Visit();
        Assert.Null(Message);

        StartAgain(contentFolder: CopyContent(damaged: bundle));
        ChangeTo(SceneType.SCENE, Home);
        Stage.Run(seconds: Change);
        Assert.Equal(TextConst.txtData.msgFilesDamaged, Message);
        // Only the damaged map bundle keeps the place shut, and the player stays on the map. In
        // the other cases the place opens all the same.
        Assert.Equal((opens, !opens), (Scene.Instance.IsGameStart(), Shows("MapView")));
        // Leaves the place while parts of it may be missing; whatever is saved on the way must not
        // drop them from the town.
        ChangeTo(SceneType.MAP_VIEW);

        StartAgain();
        Assert.Equal(things, Visit());
    }

    [Theory]
    [InlineData("prefabs/ui/charactercustomview")]
    [InlineData("prefabs/model/characterresmodel")]
    public void A_creator_that_cant_be_drawn_says_so_and_leads_back(string bundle)
    {
        StartAgain(contentFolder: CopyContent(damaged: bundle));
        ChangeTo(SceneType.CHARACTER_CUSTOM);
        Stage.Run(seconds: Change);
        Assert.Equal(TextConst.txtData.msgFilesDamaged, Message);
        Assert.Equal((true, false, false), (Shows("MapView"), Shows("CharacterCustomView"), Shows("LoadingView")));
    }

    [Theory]
    [InlineData("prefabs/ui/mainview", "MapView")]
    [InlineData("prefabs/ui/mapview", "MapAView")]
    [InlineData("prefabs/ui/mapaview", "MapView")]
    [InlineData("prefabs/ui/gameview", "GameView")]
    [InlineData(Manifest.BundleName, "GameView")]
    public void Without_a_screen_the_player_is_told_and_finds_another_one(string bundle, string instead)
    {
        StartAgain(contentFolder: CopyContent(damaged: bundle));
        Stage.Run(seconds: Change);
        // Asks for the very map that is damaged, so the other one has to take its place. With a
        // damaged main view nothing is asked for, as the game must reach the map unaided.
        if (instead == "GameView") ChangeTo(SceneType.SCENE, Home);
        else if (Shows("MainView")) ChangeTo(SceneType.MAP_VIEW, 2, bundle.EndsWith("mapaview") ? MapAView.Type : MapView.Type);
        Stage.Run(seconds: 2 * Change);
        Assert.Equal(TextConst.txtData.msgFilesDamaged, Message);
        Assert.Equal((true, false), (Shows(instead), Shows("LoadingView")));
        if (instead != "GameView") return;
        Assert.True(Scene.Instance.IsGameStart());
        // The message is closed first, so that the place's back button can be tapped.
        Clr.OCMessageView(false);
        Tap("BtnBack");
        Assert.True(Shows("MapView"));
    }

    List<string> Visit()
    {
        ChangeTo(SceneType.SCENE, Home);
        // Names each thing and its holder, and sorts the lines, so the order of loading and small
        // shifts of position don't matter. A thing without a holder has nothing after "on".
        List<string> things = [.. Scene.Instance.GetAllItem().Select(item => $"{item.Node.Name} on {item.parentItem?.Node.Name}").Order()];
        ChangeTo(SceneType.MAP_VIEW);
        return things;
    }

    /// <summary>Below the player's folder, as that is cleared away after the test.</summary>
    string CopyContent(string damaged)
    {
        var (built, content) = (BuiltContent.Folder!, Path.Combine(PlayerFolder, "content"));
        // Copies all the bundles with their subfolders, so the damage stays out of the built
        // content.
        foreach (var file in Directory.GetFiles(built, "*.bundle", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(content, Path.GetRelativePath(built, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        var path = Path.Combine(content, BundleWriter.FileOf(damaged));
        var bytes = File.ReadAllBytes(path);
        // Flips one bit in the tenth byte from the end. The length stays the same, so only the
        // content can give the damage away.
        bytes[^10] ^= 1;
        File.WriteAllBytes(path, bytes);
        return content;
    }
}
