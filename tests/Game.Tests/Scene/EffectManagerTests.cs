/*
 * Checks when EffectManager shows an effect: the first request only starts loading and returns
 * null, and later ones are served at once. The other tests end the parent or leave the place while
 * loading is under way, and what arrives late must neither appear nor stay in the pool.
 */
namespace Brambletown.Game.Tests;

public sealed class EffectManagerTests : IDisposable
{
    readonly TestPlace place = new();
    readonly EffectManager effects = EffectManager.Instance;

    public void Dispose() => place.Dispose();

    List<Node> Shown => place.FindAll("efc_test");

    [Fact]
    public void An_effect_is_shown_as_soon_as_it_is_loaded_and_then_at_once()
    {
        var parent = new Node("Lamp") { Position = new(2, 0, 0) };
        Assert.Null(effects.ShowEffect("efc_test", new Vector3(1, 0, -3), lifeTime: 1));
        effects.ShowEffect("efc_test", parent, new(1, 0, 0), lifeTime: 1);
        place.Run(frames: 5);
        // The second effect stands at 3, the parent's 2 plus its own 1, so positions are compared
        // in the world.
        Assert.Equal([1, 3], Shown.Select(effect => effect.Position.X).Order());

        Assert.NotNull(effects.ShowEffect("efc_test", Vector3.Zero, lifeTime: 5));
        place.Run(seconds: 1.1f);
        Assert.Single(Shown);
    }

    [Fact]
    public void What_waits_under_a_thing_that_ends_is_never_shown()
    {
        var parent = new Node("Lamp");
        effects.ShowEffect("efc_test", parent, lifeTime: 1);
        parent.Destroy();
        place.Run(frames: 5);
        Assert.Empty(Shown);
    }

    [Fact]
    public void What_was_asked_for_before_leaving_isn_t_shown_in_the_next_place()
    {
        effects.ShowEffect("efc_test", Vector3.Zero, lifeTime: 10);
        // With a lifetime of 10 the effect can't simply have run out.
        place.Enter(TestPlace.BareRoom);
        Assert.Empty(Shown);
    }

    [Fact]
    public void An_effect_that_comes_after_its_place_was_left_is_no_template_for_the_next()
    {
        var row = SceneModel.Instance.GetItemData("block")!;
        row.effect = "efc_test";
        place.Scene.AddModelLoader(row);
        place.Scene.LoadEffects();
        place.Enter(TestPlace.BareRoom);
        // The pool mustn't keep what was loaded for the place just left. Adding a block below
        // loads it anew, so the effect is then there at once.
        Assert.False(GamePoolManager.Instance.Contains("efc_test"));

        place.Add("block", x: 3);
        Assert.NotNull(effects.ShowEffect("efc_test", Vector3.Zero, lifeTime: 1));
    }
}
