/*
 * Checks what SaveManager gives back for lists, chosen packages and flags, before and after
 * something is saved. A new TestStage for each test provides the instance and records what is
 * logged.
 */
namespace Brambletown.Game.Tests;

public sealed class SaveManagerTests : IDisposable
{
    readonly TestStage stage = new();

    static SaveManager Saved => SaveManager.Instance;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Lists_are_texts_with_commas()
    {
        Saved.SaveString("numbers", "1,,x, 3,-4,99999999999");
        // Empty parts, words and numbers out of range are skipped without an error, and a space
        // before the 3 does no harm. The unsigned list drops -4 as well.
        Assert.Equal([1, 3, -4], Saved.GetIntList("numbers"));
        Assert.Equal([1u, 3u], Saved.GetUintList("numbers"));
        Saved.SaveStringList("texts", ["a", "", "b"]);
        Assert.Equal(["a", "", "b"], Saved.GetStringList("texts"));
        Saved.SaveIntList("numbers", []);
        Assert.Empty(Saved.GetIntList("numbers"));
    }

    [Theory]
    [InlineData(10001, new[] { 0 })]
    [InlineData(10002, new[] { 2, 0 })]
    [InlineData(10015, new int[0])]
    public void A_house_has_packages_before_any_are_chosen(int house, int[] packages)
    {
        Assert.Equal(packages, Saved.GetSelectDIYIds(house));
        // The message must be logged exactly when there is no default, which is so for 10015 only.
        Assert.Equal(packages.Length == 0, stage.Logged.Exists(line => line.Message.StartsWith("10015配置不存在")));
        Saved.SaveSelectDIYIds(house, [5, 9]);
        // Saving an empty choice changes nothing, so 5 and 9 are still there.
        Saved.SaveSelectDIYIds(house, []);
        Assert.Equal([5, 9], Saved.GetSelectDIYIds(house));
        Saved.SaveSelectDIYIds(house, [9, 12, 5]);
        // 12 is left out of the selected packages, and the others keep the order in which they
        // were saved.
        Assert.Equal([9, 5], SceneModel.Instance.GetSelectedDIYPackageIds(house));
    }

    [Fact]
    public void Flags_begin_as_on_a_new_device()
    {
        Assert.Equal((true, false, false), (Saved.IsNeverShowAd, Saved.IsAcceptPrivacyPolicy, Saved.IsCCViewOpened));
        (Saved.IsNeverShowAd, Saved.IsAcceptPrivacyPolicy, Saved.IsCCViewOpened) = (false, true, true);
        Assert.Equal((false, true, true), (Saved.IsNeverShowAd, Saved.IsAcceptPrivacyPolicy, Saved.IsCCViewOpened));
    }
}
