namespace Brambletown.ContentBuilder.Tests;

public class PagePackerTests
{
    [Theory]
    [InlineData(2, true)]
    [InlineData(6, false)]
    public void A_cup_shares_a_page_with_the_furniture_only_while_one_page_is_enough(int cupboards, bool shares)
    {
        var (spots, _) = PagePacker.Pack([(40, 35), .. Enumerable.Repeat((900, 900), cupboards)]);
        Assert.Equal(shares, spots.Skip(1).Any(spot => spot.Page == spots[0].Page));
    }
}
