/*
 * Loads the shared character resources through BundleManager and counts the events that report the
 * end, once with content and once with a folder that doesn't exist.
 */
namespace Brambletown.Game.Tests;

/// <summary>The sprites that people are drawn with.</summary>
public sealed class PeoplePartsTests
{
    [Fact]
    public void Whoever_asks_while_they_are_loading_waits_for_the_same_end()
    {
        using var place = new TestPlace();
        var parts = BundleManager.Instance;
        var heard = 0;
        parts.Bind(LoadEvent.LOAD_COMPLETE, _ => heard++);
        Assert.Null(parts.GetClothingSprite("body1"));
        // Both calls get the same loading, so its end is heard once and not twice.
        Assert.Same(parts.LoadCharacterResources(), parts.LoadCharacterResources());
        while (parts.characterResModel == null) place.Run(1);
        Assert.Equal(1, heard);
        // With everything loaded already, the event comes again within the call, before any frame
        // runs.
        parts.LoadCharacterResources();
        Assert.Equal(2, heard);
    }

    [Fact]
    public void Without_them_the_loading_ends_with_an_error_and_can_be_tried_again()
    {
        using var stage = new TestStage(new() { ContentFolder = "nowhere" });
        new Node("Client").AddComponent<Client>();
        stage.Run(0.5f);
        var (parts, failures) = (BundleManager.Instance, 0);
        parts.Bind(LoadEvent.LOAD_ERROR, _ => failures++);
        for (var tries = 1; tries <= 2; tries++)
        {
            // A failed loading mustn't be handed out again: the second try has to raise an error
            // of its own, which makes two.
            var loading = parts.LoadCharacterResources();
            stage.Run(0.5f);
            Assert.True(loading.IsDone);
            Assert.Equal(tries, failures);
        }
    }
}
