/*
 * Checks what the Saves and Preloads attributes do when a place is entered again, how Stages times
 * its steps, and that the garments of an added person are loaded. The constructor registers Press
 * under a script type of its own and points the block row at it, so a block that is added
 * afterwards is a Press. Dispose takes the type out of the shared registry again.
 */
using System.Text.Json.Nodes;

namespace Brambletown.Game.Tests;

/// <summary>What a class says in its attributes is found by its script type, so a row here gets one that the game hasn't.</summary>
public sealed class KitTraitsTests : IDisposable
{
    const int OwnScriptType = 60_001;

    /// <summary>
    /// The registry is shared by all items and is written to here. The cast works only while the
    /// object behind scriptTypes is a Dictionary.
    /// </summary>
    static readonly Dictionary<int, Type> registry = (Dictionary<int, Type>)ItemScriptTypeConst.scriptTypes;

    readonly TestPlace place = new();

    public KitTraitsTests()
    {
        registry[OwnScriptType] = typeof(Press);
        SceneModel.Instance.GetItemData("block")!.scriptType = OwnScriptType;
    }

    public void Dispose()
    {
        place.Dispose();
        registry.Remove(OwnScriptType);
    }

    enum Stage { Rest, Squeeze, Pour }

    [Fact]
    public void What_only_Saves_names_is_read_back_and_other_keys_are_not()
    {
        var record = place.Add("block", x: 3).archiveData;
        (record.intParam2, record.stringParam, record.intList, record.floatParam1) = (7, "pear", [4, 5], 0.5f);
        // Entering the room makes the items anew from what was saved, so the values below come
        // from storage and not from the record in memory.
        place.Enter(TestPlace.BareRoom);
        var read = place.Scene.GetItemById("block")!.archiveData;
        Assert.NotSame(record, read);
        // PackData of Press writes the 0.5 although no attribute names it. It comes back as 0
        // because reading goes by Saves alone.
        Assert.Equal((7, "pear", 0), (read.intParam2, read.stringParam, read.floatParam1));
        Assert.Equal([4, 5], read.intList!);
    }

    [Fact]
    public void What_a_class_and_its_base_preload_comes_with_the_place()
    {
        // Neither may be there beforehand, or the checks at the end would prove nothing. The pear
        // is named by Press and the steam by its base, Machine.
        Assert.False(place.Scene.IsModelLoaded("pear"));
        Assert.Null(GamePoolManager.Instance.Spawn("efc_steam", needTips: false));
        place.Add("block", x: 3);
        place.Enter(TestPlace.BareRoom);
        Assert.NotNull(place.Scene.CreateItem("pear", 5, 1));
        Assert.NotNull(GamePoolManager.Instance.Spawn("efc_steam", needTips: false));
    }

    [Fact]
    public void Each_stage_has_a_time_of_its_own()
    {
        var press = place.Add<Press>("block", x: 3);
        place.Run(seconds: 3);
        press.work.Go(Stage.Squeeze);
        place.Run(seconds: 1.5f);
        // Of the 1.5 seconds, Squeeze takes 1 and Pour has had 0.5. That is a quarter of 2 seconds
        // and more than 0.25, where progress stops at 1. Another 1.6 seconds carry Pour past its
        // 2.
        Assert.Equal((Stage.Pour, 1), (press.work.Now, press.work.Progress(seconds: 0.25f)));
        Assert.Equal(0.25f, press.work.Progress(seconds: 2), 0.02f);
        place.Run(seconds: 1.6f);
        Assert.Equal(Stage.Rest, press.work.Now);
    }

    [Fact]
    public void Somebody_who_is_added_has_the_models_of_their_garments()
    {
        var garments = Wardrobe.GetGarments(place.Add("character7", x: 3).archiveData).ToList();
        // An empty list would pass the next check without testing anything.
        Assert.NotEmpty(garments);
        Assert.All(garments, garment => Assert.True(place.Scene.IsModelLoaded(garment.model), garment.id));
    }

    [Saves(AttributeName.INT_PARAM_2), Preloads(Effects = ["efc_steam"])]
    class Machine : BaseItem;

    [Saves(AttributeName.STRING_PARAM, AttributeName.INT_LIST), Preloads(Items = ["pear"])]
    sealed class Press : Machine
    {
        /// <summary>
        /// A value that is changed in place, so it must stay a writable field. It starts at Rest,
        /// the first stage.
        /// </summary>
        internal Stages<Stage> work;

        public override void LateTick()
        {
            base.LateTick();
            // Step gives the stage that the guards look at. Go starts the time of the next stage
            // at zero, so each limit counts from the entry into its own stage.
            switch (work.Step())
            {
                case Stage.Squeeze when work.Time >= 1: work.Go(Stage.Pour); break;
                case Stage.Pour when work.Time >= 2: work.Go(Stage.Rest); break;
            }
        }

        public override void PackData(JsonObject json)
        {
            base.PackData(json);
            PackArchiveData(json, AttributeName.FLOAT_PARAM_1, archiveData.floatParam1);
        }
    }
}
