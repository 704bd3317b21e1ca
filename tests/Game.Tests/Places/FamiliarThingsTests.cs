namespace Brambletown.Game.Tests;

/// <summary>What everybody knows how to use can be used that way.</summary>
public sealed class FamiliarThingsTests
{
    static readonly string[] worn = ["glasses", "goggles", "binoculars", "whistle", "medal", "rosette", "crown", "collar", "mitten",
        "trumpet", "megaphone"];

    [Fact]
    public void What_is_called_after_something_worn_can_be_worn()
    {
        using var place = new TestPlace();
        Assert.Empty(SceneModel.Instance.GetItemData()
            .Where(row => row.canDrag && worn.Any(row.id.EndsWith) && !(row.canPutHead || row.canPutFace || row.canPutBody || row.canPutHand))
            .Select(row => row.id));
    }

    [Theory]
    [InlineData("musichouserecordcoral", "musichousegramophone")]
    [InlineData("cinematinmoon", "cinemaprojector")]
    [InlineData("postofficeletterheart", "postofficegardenbox")]
    [InlineData("carrot", "pan")]
    public void It_takes_what_it_is_for_and_keeps_it(string id, string holder)
    {
        using var place = new TestPlace();
        var area = place.Add(holder, x: 9).model!.Find("Platform")!.GetComponent<BoxCollider>()!.Bounds.Center;
        place.Drop(place.Add(id, x: 4), area.X, area.Y);
        place.Run(seconds: 1);
        place.Enter(TestPlace.BareRoom);
        Assert.Equal(holder, place.Scene.GetItemById(id)!.parentItem?.itemData.id);
    }

    [Theory]
    [InlineData("petshopcollarred")]
    [InlineData("petshoplead")]
    public void A_collar_goes_round_a_pets_neck(string id)
    {
        using var place = new TestPlace();
        var (pet, collar) = (place.Add("petshoppuppy", x: 9), place.Add(id, x: 4));
        place.Give(collar, pet.model!.Find("Head")!);
        Assert.Equal(pet, collar.parentItem);
        Assert.InRange(collar.model!.Find("DragModel")!.Position.Y, pet.GetPosition().Y, pet.coll!.Bounds.Center.Y);
    }

    [Fact]
    public void Whoever_is_put_on_the_slide_at_home_slides_to_its_end()
    {
        using var place = new TestPlace(1);
        var boy = place.Take("character24", 520, 520);
        place.Run(seconds: 3);
        Assert.Equal("slide", boy.parentItem?.itemData.id);
        Assert.Equal(place.Scene.GetItemById("slide")!.model!.Find("EndPoint")!.Position.X, boy.GetPosition().X, 0.1f);
    }
}
