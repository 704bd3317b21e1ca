/*
 * Builds item models from rows of item data and looks at the nodes that result. Build makes the
 * bare model, hands it a set of sprites and then has it completed from the row, in that order, as
 * the last step works on the node and sprites of the first two. The tests read back positions,
 * boxes, children and logged messages. One goes the other way and turns finished nodes into their
 * description again.
 */
namespace Brambletown.Game.Tests;

public sealed class SpriteModelTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>The model of a row whose sprites are all 2 x 3.</summary>
    static Node Build(ItemData row, params string[] sprites)
    {
        // The first name is written into the row that was passed in; the others are just there to
        // be found by name.
        row.spriteName = sprites.FirstOrDefault() ?? "";
        var model = SpriteModelUtil.GenerateBasicModel(row).Find("Model")!;
        // At 100 pixels to a unit, 200 x 300 pixels come out as 2 x 3.
        var page = new Texture(200, 300);
        model.AddComponent<SpriteAssets>(assets => assets.data = new()
        {
            sprites = [.. sprites.Select(name => new Sprite(name, page, new(0, 0, 200, 300), new(0.5f, 0.5f)))],
        });
        SpriteModelUtil.GenerateSpriteModel(model, row);
        return model;
    }

    static (Vector2 Model, Vector2 Offset, Vector2 Size) Measure(Node model)
    {
        var box = model.GetComponent<BoxCollider>()!;
        return (model.LocalPosition.XY, box.Offset, box.Size);
    }

    [Fact]
    public void A_sprite_stands_on_the_floor_with_its_box_around_it()
    {
        // Half the height of 3 lifts the middle to 1.5, so the lower edge lies at 0.
        Assert.Equal((new(0, 1.5f), default, new(2, 3)), Measure(Build(new(), "toy")));
        // The box makes up for the shifted model: 0.2 - 0.2 keeps it centred, and 1 + 0.25 - 2.5 /
        // 2 = 0 keeps it on the floor.
        Assert.Equal((new(0.2f, 1), new(-0.2f, 0.25f), new(1.5f, 2.5f)), Measure(Build(new()
        {
            spriteModelOffsetExist = true,
            spriteModelOffsetX = 0.2f,
            spriteModelOffsetY = 1,
            spriteSizeExist = true,
            spriteSizeX = 1.5f,
            spriteSizeY = 2.5f,
        }, "toy")));
        // Here the offset is taken as it is given, and the model stays at half its height.
        Assert.Equal((new(0, 1.5f), new(0.1f, 0.4f), new(2, 3)), Measure(Build(new()
        {
            resetSpriteOffset = true,
            spriteOffsetX = 0.1f,
            spriteOffsetY = 0.4f,
        }, "toy")));
    }

    /// <summary>
    /// Positions are written in thousandths, so 100 becomes 0.1. After an 8 comes the count of
    /// masks and then five fields for each, of which the third to fifth are x, y and depth. An
    /// unknown number such as 99 adds nothing and isn't reported.
    /// </summary>
    [Theory]
    [InlineData("3", "StackPoint 0 0 0")]
    [InlineData("3,100,-200", "StackPoint 0.1 -0.2 0")]
    [InlineData("1,10,20,30,40", "WaterFill 0.01 0.02 -1, Mask 0.03 0.04 -2")]
    [InlineData("8,2,a,0,10,20,1,b,1,30,40,2", "Mask 0.01 0.02 1, Mask 0.03 0.04 2")]
    [InlineData("5,0,500", "Back 0 0.5 1")]
    [InlineData("10", "DragModel 0 0 0")]
    [InlineData("12", "SitPoint 0 0 0, Platform 0 0 0")]
    [InlineData("99", "")]
    public void What_stands_around_a_sprite_follows_from_a_number(string spriteParams, string expected)
    {
        var model = Build(new() { spriteParams = spriteParams }, "toy", "toy_water", "toy_front", "toy_back", "toy_drag", "a", "b");
        // Depths are tiny, so they are counted in steps of 0.00001 and rounded to whole numbers.
        Assert.Equal(expected, string.Join(", ", model.Children.Select(child =>
            $"{child.Name} {child.LocalPosition.X} {child.LocalPosition.Y} {Math.Round(child.LocalPosition.Z / 0.00001)}")));
        Assert.Empty(stage.Logged);
    }

    /// <summary>
    /// A lone 3 is accepted above, but an x without its y is a mistake. Whatever goes wrong, the
    /// message starts with the row's id and the sprite is still shown.
    /// </summary>
    [Theory]
    [InlineData("3,100")]
    [InlineData("1,10")]
    [InlineData("5,here,20")]
    [InlineData("4")]
    [InlineData("666,{oh")]
    [InlineData("""666,{"5":"toy","20":[{"1":99}]}""")]
    public void A_mistake_in_a_row_is_told_and_the_rest_is_there(string spriteParams)
    {
        var model = Build(new() { id = "boat", spriteParams = spriteParams }, "toy", "toy_back");
        Assert.Contains(stage.Logged, line => line.Message.StartsWith("boat配置错误！"));
        Assert.NotNull(model.GetComponent<SpriteRenderer>()?.Sprite);
    }

    [Fact]
    public void A_description_completes_the_model_and_adds_what_stands_beside_it()
    {
        var platform = new NodeStructData { name = "Platform", y = 1, boxColls = [new() { sizeX = 2, sizeY = 1 }] };
        var model = new NodeStructData
        {
            name = "Model",
            spriteName = "toy",
            boxColls = [new() { sizeX = 1, sizeY = 1 }, new() { sizeX = 3, sizeY = 1 }],
            childs = [platform],
        };
        var area = new NodeStructData { name = "StopIPA", x = 2, isActive = false };
        // In a list, the node called Model is merged into the model itself, and the other one
        // becomes its sibling under the same parent.
        var built = Build(new() { spriteParams = $"666,[{model.Pack()},{area.Pack()}]" }, "toy");

        // The sprite's own box would be 2 wide; described boxes take its place and keep their
        // order.
        Assert.Equal([1, 3], built.GetComponents<BoxCollider>().Select(box => box.Size.X));
        Assert.Equal(new(2, 1), built.Find("Platform")!.GetComponent<BoxCollider>()!.Size);
        Assert.False(built.Parent!.Find("StopIPA")!.Active);

        // A single description needs no list. It names no sprite and no box, so the model gets
        // neither, although the row has a sprite.
        var bare = Build(new() { spriteParams = """666,{"4":"anything"}""" }, "toy");
        Assert.Null(bare.GetComponent<SpriteRenderer>());
        Assert.Null(bare.GetComponent<BoxCollider>());
    }

    [Fact]
    public void A_model_that_was_built_by_hand_becomes_its_own_description()
    {
        const string Description = """{"1":"0.5","2":"1","13":"30","4":"Model","5":"toy","6":1,"10":1,"9":"-55,-155,-205","7":[{"2":"1","3":"2","4":"3"}],"8":[{"14":"1","16":1,"4":"Lid","22":1,"12":[{"3":"0,0,1,0,1,1"}],"21":[{"3":"0.4"}]},{"4":"Flame","5":"NS"}]}""";
        var built = Build(new() { spriteParams = "666," + Description }, "toy");
        // Compared as text, so the order of the keys, the form of the numbers and what is left out
        // count as well.
        Assert.Equal(Description, new NodeStructData(built).Pack());

        var wheel = new Node("Wheel");
        wheel.AddComponent<RotateObject>(rotate => rotate.speed = 7);
        wheel.AddComponent<Label>();
        // The label can't be saved: it is logged and left out, and just the wheel's script
        // remains.
        var script = Assert.Single(new NodeStructData(wheel).scripts!);
        Assert.Equal("RotateObject", ScriptStructData.supportTypes[script.scriptType]);
        // Reading into a fresh component shows that the speed travels in the text.
        var copy = new Node("Copy").AddComponent<RotateObject>();
        Settings.Read(copy, script.jsonData);
        Assert.Equal(7, copy.speed);
        Assert.Contains(stage.Logged, line => line.Message.StartsWith("Label不支持保存！"));
    }

    [Theory]
    [InlineData("#toys", "sprite/mapitem/toys")]
    [InlineData("@toys", "sprite/toys")]
    public void A_model_of_sprites_is_named_after_their_bundle(string model, string path) =>
        Assert.Equal(path, SpriteModelUtil.GetModelSpritePath(model));
}
