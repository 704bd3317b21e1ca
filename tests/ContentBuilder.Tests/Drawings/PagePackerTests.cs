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

    /// <summary>Or a software driver would make a program for each mixture of pages, and all of their smaller versions itself.</summary>
    [Theory]
    [InlineData(60, 60)]
    [InlineData(1000, 500)]
    [InlineData(1980, 1980)]
    [InlineData(3020, 1024)]
    public void Each_side_of_a_page_is_a_multiple_of_eight_and_no_power_of_two(int width, int height)
    {
        var (_, pages) = PagePacker.Pack([(width, height)]);
        Assert.All(pages, page => Assert.False((page.Width | page.Height) % 8 != 0 || int.IsPow2(page.Width) || int.IsPow2(page.Height), $"{page}"));
    }
}
