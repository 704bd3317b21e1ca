/*
 * Puts the face of a character into states with ChangeAnimation and into expressions with
 * SetExpression, and checks which of the two decides what is drawn. Each test adds somebody to its
 * own TestPlace and lets time pass with place.Run where a state has to end by itself. An int given
 * to Run counts frames and a float counts seconds. Tests that compare sprites call
 * LoadPartsOfPeople before they add the character, because they need real pictures on the face.
 */
using static Brambletown.Game.Face;

namespace Brambletown.Game.Tests;

public sealed class FaceTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>
    /// The last column says whether the unforced change goes through. A blink is accepted under E0
    /// and E31 but refused under E5 and while Happy, and Sleep refuses Happy and Eat but yields to
    /// Default.
    /// </summary>
    [Theory]
    [InlineData(State.Default, Expression.E0, State.Blink, true)]
    [InlineData(State.Default, Expression.E31, State.Blink, true)]
    [InlineData(State.Default, Expression.E5, State.Blink, false)]
    [InlineData(State.Happy, Expression.E0, State.Blink, false)]
    [InlineData(State.Happy, Expression.E0, State.Sad, true)]
    [InlineData(State.Sleep, Expression.E0, State.Happy, false)]
    [InlineData(State.Sleep, Expression.E0, State.Eat, false)]
    [InlineData(State.Sleep, Expression.E0, State.Default, true)]
    public void A_face_doesn_t_do_everything_at_any_time(State now, Expression expression, State wanted, bool isDone)
    {
        var face = AddFace("ida");
        face.SetExpression(expression);
        // Forced, so that each row really begins in its state whatever the expression allows.
        face.ChangeAnimation(now, isFoceChange: true, isChangeMouth: true);
        face.ChangeAnimation(wanted, isFoceChange: false, isChangeMouth: true);
        Assert.Equal(isDone ? wanted : now, face.state);
        // The same wish, forced, succeeds in each row, which shows that a refusal above came from
        // the missing force alone.
        face.ChangeAnimation(wanted, isFoceChange: true, isChangeMouth: true);
        Assert.Equal(wanted, face.state);
    }

    [Theory]
    [InlineData(State.Blink, 0.25f)]
    [InlineData(State.Eat, 1.8f)]
    [InlineData(State.Happy, 2)]
    [InlineData(State.EatAndUncomfortable, 4)]
    public void What_a_face_does_ends_by_itself(State state, float seconds)
    {
        var face = AddFace("ida");
        face.ChangeAnimation(state, isFoceChange: false, isChangeMouth: true);
        // Brackets the end from both sides: a blink of 0.25 s must still be there after 0.15 s and
        // be over after 0.35 s.
        place.Run(seconds - 0.1f);
        Assert.Equal(state, face.state);
        place.Run(0.2f);
        Assert.Equal(State.Default, face.state);
        Assert.Equal((1, EyeState.Normal, MouthState.Normal), (face.mouth!.LocalScale.Y, face.eyeState, face.mouthState));
    }

    [Fact]
    public void An_expression_changes_the_parts_of_a_face_and_eating_gives_the_mouth_free()
    {
        place.LoadPartsOfPeople();
        var face = AddFace("character1");
        var (brow, eye, mouth) = (face.browSprite!.Sprite, face.eyeSprite!.Sprite, face.mouthSprite!.Sprite);
        // Two missing pictures would make the comparisons below meaningless, so the plain face
        // must be complete first.
        Assert.False(brow == null || eye == null || mouth == null);
        face.SetExpression(Expression.E8);
        Assert.NotEqual(brow, face.browSprite.Sprite);
        Assert.NotEqual(eye, face.eyeSprite.Sprite);
        Assert.NotEqual(mouth, face.mouthSprite.Sprite);
        // An expression draws its eyes untinted, while the plain face tints them with eyeColor, as
        // the last assertion checks.
        Assert.Equal(Color.White, face.eyeSprite.Color);

        face.ChangeAnimation(State.Eat, isFoceChange: false, isChangeMouth: true);
        // E8 is still set, yet the plain mouth in its own colour is shown for as long as the
        // eating lasts.
        Assert.Equal((mouth, face.mouthColor), (face.mouthSprite.Sprite, face.mouthSprite.Color));
        // Eating takes 1.8 s, so after 2 s the mouth of E8 must have returned without another
        // SetExpression.
        place.Run(2f);
        Assert.NotEqual(mouth, face.mouthSprite.Sprite);

        face.SetExpression(Expression.E0);
        Assert.Equal((brow, eye, mouth), (face.browSprite.Sprite, face.eyeSprite.Sprite, face.mouthSprite.Sprite));
        Assert.Equal(face.eyeColor, face.eyeSprite.Color);
    }

    [Fact]
    public void Whoever_shivers_does_so_until_they_make_another_face()
    {
        place.LoadPartsOfPeople();
        var face = AddFace("character1");
        face.SetExpression(Expression.E29);
        place.Run(3f);
        var before = face.mouthSprite!.Node.LocalPosition;
        // A single frame must move the mouth, even 3 s after the expression began.
        place.Run(1);
        Assert.NotEqual(before, face.mouthSprite.Node.LocalPosition);
        face.SetExpression(Expression.E21);
        place.Run(0.3f);
        Assert.True(face.mouthSprite.Node.LocalScale.Y < 0.9f);
        face.SetExpression(Expression.E2);
        // No frame runs in between, so SetExpression itself has to undo the squeezed mouth that
        // E21 left behind.
        Assert.Equal(1, face.mouthSprite.Node.LocalScale.Y);
    }

    [Fact]
    public void Nobody_sings_while_they_chew()
    {
        place.LoadPartsOfPeople();
        var face = AddFace("character1");
        var own = face.mouthSprite!.Sprite;
        face.ChangeAnimation(State.Eat, isFoceChange: false, isChangeMouth: true);
        // Set at the start of the meal, E24 has to wait: the own mouth is still there after 1 s
        // and gone after 2 s. The further 0.3 s show that the mouth then goes on changing
        // pictures.
        face.SetExpression(Expression.E24);
        place.Run(1f);
        Assert.Equal(own, face.mouthSprite.Sprite);
        place.Run(1f);
        var sung = face.mouthSprite.Sprite;
        Assert.NotEqual(own, sung);
        place.Run(0.3f);
        Assert.NotEqual(sung, face.mouthSprite.Sprite);
    }

    Face AddFace(string who) => place.Add<CharacterItem>(who, x: 5, y: 2).face!;
}
