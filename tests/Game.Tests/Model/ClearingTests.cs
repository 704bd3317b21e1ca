/*
 * Checks what is left of a small saved world after parts of it are cleared, reset or deleted. Fill
 * builds the world, stores a picture for four records and saves; a test then calls a deleting
 * method of the model and compares the dictionaries and Pictures with what should remain. Where
 * StartAgain comes in between, the game is ended and loaded again from its folder, so the
 * assertions after it see what reached the disk and not what was in memory. Model and SaveManager
 * are reached through static instances, so saved has to be disposed before another test starts a
 * game.
 */
namespace Brambletown.Game.Tests;

public sealed class ClearingTests : IDisposable
{
    const int Place = 3, House = 10003;

    readonly SavedWorld saved = new();

    static SceneModel Model => SavedWorld.Model;

    public void Dispose() => saved.Dispose();

    static ItemArchiveData Thing(string index, int mapId, string maker = "") =>
        new() { index = index, mapId = mapId, createParentIndex = maker, itemData = Model.GetItemData("item_toy") };

    /// <summary>Drawings in a place, in a house and in somebody's hand, each with its picture.</summary>
    static void Fill()
    {
        // The tie between a and b is set at both ends: a lists b in createIndexs, and b names a as
        // its maker. d names a too, but a doesn't list it here.
        Model.mapsData[Place] = [Thing("a", Place)];
        Model.mapsData[House] = [Thing("b", House, maker: "a")];
        Model.mapsData[Place][0].createIndexs = ["b"];
        // c is in the list of person 7 while its mapId is the house, which shows what becomes of
        // somebody who is inside when the house goes.
        Model.sbData[7] = [Thing("c", House)];
        Model.archiveContainerData[0].archiveData = [Thing("d", 101, maker: "a")];
        (Model.mapBasicData[Place], Model.mapBasicData[House]) = (1, 2);
        foreach (var index in (string[])["a", "b", "c", "d"]) SaveManager.Instance.SavePixelsData(index, "picture " + index);
        Assert.True(Model.SaveArchiveData());
    }

    /// <summary>
    /// Joins the indexes whose picture isn't empty, so "acd" means that the picture of b is gone
    /// and the others are there.
    /// </summary>
    static string Pictures() => string.Concat(((string[])["a", "b", "c", "d"]).Where(index => SaveManager.Instance.GetPixelsData(index) != ""));

    /// <summary>
    /// With false the house keeps its records, its entry in mapBasicData and the picture of b. c
    /// goes in both rows although its mapId is the house, because sbData is emptied. The last
    /// assertion holds only if exactly one of the two world files exists.
    /// </summary>
    [Theory]
    [InlineData(false, "b")]
    [InlineData(true, "")]
    public void The_world_begins_anew_and_may_keep_its_houses(bool needClearHouses, string pictures)
    {
        Fill();
        Model.ClearArchiveData(needClearHouses);
        saved.StartAgain();
        var houses = needClearHouses ? Array.Empty<int>() : [House];
        Assert.Equal(houses, Model.mapsData.Keys);
        Assert.Equal(houses, Model.mapBasicData.Keys);
        Assert.Empty(Model.sbData);
        Assert.Empty(Model.archiveContainerData[0].archiveData);
        Assert.Equal(pictures, Pictures());
        // The old world can't come back any more.
        Assert.NotEqual(File.Exists(saved.PathOf(SavedWorld.First)), File.Exists(saved.PathOf(SavedWorld.Second)));
    }

    /// <summary>
    /// Unlike ClearArchiveData(false), this takes the entry of the house out of mapBasicData as
    /// well.
    /// </summary>
    [Fact]
    public void All_but_the_houses_can_be_reset()
    {
        Fill();
        Model.ResetArchiveData();
        saved.StartAgain();
        Assert.Equal([House], Model.mapsData.Keys);
        Assert.Empty(Model.mapBasicData);
        Assert.Empty(Model.sbData);
        Assert.Empty(Model.archiveContainerData[0].archiveData);
        Assert.Equal("b", Pictures());
    }

    [Fact]
    public void Nothing_is_deleted_until_the_new_world_is_written()
    {
        Fill();
        // After the save in Fill, Second is the next file to be written. A directory with the name
        // of its .new file makes that write fail, so the old world is loaded again and its
        // pictures have to be there still.
        Directory.CreateDirectory(saved.PathOf(SavedWorld.Second + ".new"));
        Model.ClearArchiveData(false);
        saved.StartAgain();
        Assert.Equal([Place, House], Model.mapsData.Keys);
        Assert.Equal("abcd", Pictures());
    }

    /// <summary>
    /// The version in the file decides, and the one in the preferences counts only if the file has
    /// none: "1.0" with "1.8" is kept, "1.1" with "1.0" is cleared.
    /// </summary>
    [Theory]
    [InlineData("", "", true)]
    [InlineData("", "1.0", true)]
    [InlineData("", "0.9", false)]
    [InlineData("1.0", "1.8", true)]
    [InlineData("1.1", "1.0", false)]
    public void Only_a_world_of_another_version_is_cleared_and_keeps_its_houses(string inFile, string inPreferences, bool isKept)
    {
        Fill();
        SavedWorld.SetVersion(Path.GetDirectoryName(saved.PathOf(SavedWorld.First))!, inFile);
        SaveManager.Instance.gameVersion = inPreferences;
        // Thrown away just before a power cut.
        SaveManager.Instance.GiveUpPixelsData("a".Equals);
        saved.StartAgain();
        Assert.Equal(isKept ? [Place, House] : [House], Model.mapsData.Keys);
        // No world was written between giving up a and the restart, so this save must leave its
        // picture alone, even in the rows where Place was cleared.
        Model.SaveArchiveData();
        Assert.Equal("abcd", Pictures());
        Assert.Equal("1.0", SaveManager.Instance.gameVersion);
    }

    [Fact]
    public void Who_was_in_a_house_that_is_torn_down_is_at_home_again()
    {
        Fill();
        Model.DeleteMapArchiveData(House);
        saved.StartAgain();
        Assert.Equal([Place], Model.mapsData.Keys);
        Assert.Equal([Place], Model.mapBasicData.Keys);
        // c stays with its person and only its mapId goes from 10003 to 0.
        Assert.Equal(0, Model.sbData[7][0].mapId);
        Assert.Empty(Model.mapsData[Place][0].createIndexs);
        // Nobody sees what hung in the house any more, but what they hold has come along.
        Assert.Equal("acd", Pictures());
    }

    [Fact]
    public void A_house_with_several_rooms_and_a_lift_is_torn_down_by_one_save()
    {
        Fill();
        Model.mapsData[House - 1] = [Thing("e", House - 1)];
        // Fill has written one file and this save writes the other. Now Files can read both, and
        // one more save changes just one of them, where two would change both.
        Model.SaveArchiveData();
        var before = Files();
        Model.DeleteHouseArchiveData([House - 1, House], [101]);
        // The saves take turns.
        Assert.Single(before.Zip(Files()), static file => file.First != file.Second);
        Assert.Equal("ac", Pictures());
        saved.StartAgain();
        Assert.Equal([Place], Model.mapsData.Keys);

        // Hex texts compare by content, while != on byte arrays would compare references and
        // report both files as changed.
        string[] Files() => [.. new[] { SavedWorld.First, SavedWorld.Second }.Select(name => Convert.ToHexString(File.ReadAllBytes(saved.PathOf(name))))];
    }

    [Fact]
    public void A_maker_that_travels_forgets_what_went_with_a_house()
    {
        Fill();
        var crane = Model.archiveContainerData[0];
        crane.archiveData[0].createIndexs = ["b"];
        // The maker of b is now d, which is in a container and not in a place, so the deletion has
        // to look for makers there too.
        Model.mapsData[House][0].createParentIndex = "d";
        // It stood in the place from which the player has come to the map.
        crane.isSceneExist = true;
        Model.InitData();
        Model.DeleteMapArchiveData(House);
        Assert.Empty(crane.archiveData[0].createIndexs);
    }

    [Fact]
    public void Pictures_of_a_house_go_only_when_the_world_is_written_without_it()
    {
        Fill();
        var obstacle = saved.PathOf(SavedWorld.Second + ".new");
        Directory.CreateDirectory(obstacle);
        Model.DeleteMapArchiveData(House);
        // The house is gone from memory but its deletion isn't written yet, so b keeps its picture
        // until SaveWhatIsUnsaved succeeds.
        Assert.Equal("abcd", Pictures());
        Directory.Delete(obstacle);
        Model.SaveWhatIsUnsaved();
        Assert.Equal("acd", Pictures());
    }

    [Fact]
    public void A_power_cut_right_after_a_save_leaves_no_picture_behind_for_good()
    {
        Fill();
        SaveManager.Instance.GiveUpPixelsData(index => index is "a" or "b");
        Model.mapsData.Remove(Place);
        // Writes the world past the model's own save, so nothing is deleted yet. That a and b were
        // given up outlives the restart, and the next full save deletes the picture of a but keeps
        // that of b, which is still in the house.
        SaveManager.Instance.SaveArchive(Model.world.Pack());
        saved.StartAgain();
        Assert.Equal("abcd", Pictures());
        Model.SaveArchiveData();
        Assert.Equal("bcd", Pictures());
    }

    [Fact]
    public void A_container_is_emptied_and_forgotten_by_the_makers_of_what_was_in_it()
    {
        Fill();
        Model.mapsData[Place][0].createIndexs = ["b", "d"];
        Model.DeleteArchiveContainerData(101);
        saved.StartAgain();
        Assert.Empty(Model.archiveContainerData[0].archiveData);
        // Only d was in container 101, so b stays in the list of its maker.
        Assert.Equal(["b"], Model.mapsData[Place][0].createIndexs);
        Assert.Equal("abc", Pictures());
    }

    [Fact]
    public void Things_are_given_to_people_and_taken_from_them()
    {
        Fill();
        Model.AddDataToSB("c", Thing("scarf", 0));
        // No record has the index "nobody", so the thing is given to no one and can't be found
        // afterwards.
        Model.AddDataToSB("nobody", Thing("lost", 0));
        Assert.NotNull(Model.GetItemArchiveDataFromSB("scarf"));
        Assert.Null(Model.GetItemArchiveDataFromSB("lost"));
        // This is a new object with the same index, so the record is found by its index and not by
        // reference.
        Model.RemoveDataFromSB(Thing("scarf", 0));
        Assert.Equal("c", Assert.Single(Model.sbData[7]).index);
    }
}
