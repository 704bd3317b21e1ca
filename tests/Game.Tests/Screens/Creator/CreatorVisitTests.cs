/*
 * Covers the ways into the creator, from the map and from a place's drawer, and checks what a
 * visit leaves behind in the saved world. Several tests pack the world before and after a visit
 * and compare the two, then call StartAgain and look for the people in their place again. From the
 * second page it takes two TapBacks to leave: one to the bands and one out of the creator.
 */
using static Brambletown.Game.BaseItem;

namespace Brambletown.Game.Tests;

/// <summary>The ways into the creator and out of it, and what a visit does to the saved world.</summary>
public class CreatorVisitTests : OpenCreator
{
    [Fact]
    public void The_map_of_a_new_world_leads_to_everybody_but_the_babies_and_back()
    {
        // This test doesn't enter by Open, so it marks the creator as visited itself; otherwise
        // the band would glide on arrival.
        SaveManager.Instance.IsCCViewOpened = true;
        ChangeTo(SceneType.MAP_VIEW);
        // In a window taller than it is wide the map has no button for the creator, and a wide
        // window brings it back.
        Resize(720, 1280);
        Assert.False(Shows("BtnCharacterCustom"));
        Resize(1280, 720);
        Tap("BtnCharacterCustom");

        Assert.False(Shows("LoadingView"));
        Assert.Equal(AudioConst.CC_VIEW_BG_1, AudioManager.Instance.musicName);
        // Those beyond the view are made a few a frame.
        Stage.Run(seconds: 3f);
        // In a new world the creator shows the records in reverse order. The filter on the script
        // type leaves out the babies.
        Assert.Equal(Records.Where(data => data.itemData!.scriptType == ItemScriptTypeConst.CHARACTER).Reverse(), View.characters.Select(person => person.archiveData));
        // Two empty lists would pass the comparison before this.
        Assert.NotEmpty(View.characters);
        TapBack();
        Assert.True(Shows("MapView"));
        Assert.Empty(Scene.Instance.GetAllItem());
        Assert.DoesNotContain(Stage.Logged, line => line.Level != LogLevel.Info);
    }

    [Fact]
    public void The_drawer_has_its_button_while_it_is_open_and_back_leads_to_the_same_place()
    {
        SaveManager.Instance.IsCCViewOpened = true;
        ChangeTo(SceneType.SCENE, Home);
        var drawer = Stage.Find("StorageBox");
        // The drawer starts closed, so the three taps open, close and open it. It has to end open,
        // as the creator's button is tapped next.
        foreach (var isOpen in (bool[])[true, false, true])
        {
            Stage.Tap(drawer.Find("Btn")!.GetChild(0)!);
            Stage.Run(seconds: 1f);
            Assert.Equal(isOpen, Shows("BtnCharacterCustom"));
        }
        Tap("BtnCharacterCustom");
        Assert.True(Shows("SelectCharacterPanel"));
        TapBack();
        Assert.Equal(Home, Scene.Instance.GetMapId());
    }

    [Fact]
    public void Looking_at_people_changes_no_record_and_shows_only_what_they_wear()
    {
        ChangeTo(SceneType.SCENE, Home);
        var scene = Scene.Instance;
        var (sitter, sleeper) = (Person(Grownup), Person("character4"));
        // Puts both people into states that the creator must not show: seated on a piece of
        // furniture, lying down, turned round and holding a toy. Of all this, only the crown on
        // the head counts as worn.
        Attach(scene.GetAllItem().First(item => item.itemData is { canSit: true, sitType: ItemData.SIT_TYPE.Point }), sitter, AttachType.Sit);
        Attach(scene.GetAllItem().First(item => item.model?.Find("LiePoint") != null && item.itemData.id != "cot"), sleeper, AttachType.LieLeft);
        Attach(sitter, scene.GetItemById("dinosaur")!, AttachType.LeftHandTake);
        Attach(sitter, scene.GetItemById("crown")!, AttachType.PutHead);
        sitter.FlipHorizontal();
        ChangeTo(SceneType.MAP_VIEW);
        // Taken on the map, after the place has been left, so that whatever leaving the place
        // writes isn't mistaken for a change made by the visit.
        var before = SceneModel.Instance.world.Pack();

        Open();
        Assert.Equal("crown", Assert.Single(Pick(Grownup).childItems).itemData.id);
        Assert.Null(scene.GetItemById("dinosaur"));
        Assert.Equal(0, Person("character4").GetRotation());
        TapBack();
        TapBack();
        Assert.Equal(before, SceneModel.Instance.world.Pack());

        // The comparison covers the world in memory. A new start shows that the seat, the bed and
        // the toy in the hand can also be built again from what was saved.
        StartAgain();
        ChangeTo(SceneType.SCENE, Home);
        Assert.Equal((AttachType.Sit, AttachType.LieLeft), (Person(Grownup).attachType, Person("character4").attachType));
        Assert.Same(Person(Grownup), Scene.Instance.GetItemById("dinosaur")!.parentItem);

        static void Attach(BaseItem parent, BaseItem child, AttachType how)
        {
            // The child lets go of its earlier parent first. The result is asserted, so a refused
            // attachment fails here and not in a later comparison.
            child.ReleaseFromParent();
            Assert.True(parent.AttachItem(child, DepthType.Front, how, updatePosition: true, attachTypeIndex: -1));
        }
    }

    [Fact]
    public void Whoever_floats_stands_dry_in_the_creator_and_floats_on_afterwards()
    {
        const int beach = 4;
        ChangeTo(SceneType.SCENE, beach);
        // Babies are left out because the creator doesn't offer them, and people in the drawer
        // because they aren't out in the place.
        var swimmer = Scene.Instance.GetAllItem().OfType<CharacterItem>().First(person => person is not BabyItem && !person.InStorageBox());
        var id = swimmer.itemData.id;
        swimmer.ReleaseFromParent();
        swimmer.SetPosition(46, 1.5f);
        swimmer.DropDown(swimmer.GetPosition().XY);
        Stage.Run(seconds: 2f);
        // Makes sure that the drop ended in the water; on dry ground the rest would prove nothing.
        Assert.True(swimmer.inWater && swimmer.ParentIsWater());
        var (x, floatY) = (swimmer.GetPosition().X, swimmer.floatY);
        ChangeTo(SceneType.MAP_VIEW);
        var before = SceneModel.Instance.world.Pack();

        Open();
        // A tuple is evaluated from left to right, so the pick is complete before the height is
        // read.
        Assert.Equal((false, 0), (Pick(id).inWater, Person(id).Node.LocalPosition.Y));
        TapBack();
        TapBack();
        Assert.Equal(before, SceneModel.Instance.world.Pack());

        StartAgain();
        ChangeTo(SceneType.SCENE, beach);
        Assert.True(Person(id).inWater);
        Assert.Equal(x, Person(id).GetPosition().X, 0.01f);
        Assert.Equal(floatY, Person(id).floatY, 0.01f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_changed_record_is_saved_on_leaving_and_on_turning_away(bool leaves)
    {
        Open();
        // Writes to the record directly, without a tap in the view, so the save has to take its
        // value from the record.
        Person(Grownup).archiveData.hairId = 41;
        if (leaves) TapBack();
        else Client.Instance.SaveSceneArchive();
        StartAgain();
        ChangeTo(SceneType.SCENE, Home);
        Assert.Equal(41, Person(Grownup).GetHairId());
    }

    [Fact]
    public void Whatever_is_offered_can_be_made_at_once_and_a_model_that_never_comes_ends_the_wait()
    {
        Open();
        var scene = Scene.Instance;
        // No frame runs between opening and creating, so these models must already be loaded when
        // the creator is open.
        foreach (var id in (string[])["tops1", "pants1", "shoes1", "childclothing1", "headitem16"])
            Assert.NotNull(scene.CreateItem(id, 0, 0, isUIObj: true));

        var (lost, found) = (SceneModel.Instance.GetItemData("cup")!, SceneModel.Instance.GetItemData("dinosaur")!);
        lost.model = "nowhere";
        Part("Mask").Active = true;
        scene.LoadModel(lost);
        scene.LoadModel(found);
        Assert.False(scene.IsAllModelLoaded());
        Stage.Run(seconds: 1f);
        Assert.Equal((true, false), (scene.IsAllModelLoaded(), Part("Mask").Active));
        // A model that failed is neither loaded nor worth waiting for. That is why
        // IsAllModelLoaded turns true and the mask goes, though the cup never came.
        Assert.Equal((false, false, true), (scene.IsModelLoaded(lost.model), scene.IsModelWorthWaitingFor(lost.model), scene.IsModelLoaded(found.model)));
    }
}
