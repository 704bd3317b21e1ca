namespace Brambletown.Game;

/// <summary>Somebody who sits, lies and wears things, as the things around them know them. Babies are people, too.</summary>
public interface IPerson
{
    /// <summary>How far below the seat their node goes.</summary>
    float sitY { get; }

    /// <summary>False when they can't do that now, for example with their hands full.</summary>
    bool TakePose(CharacterAnimator.AnimName pose);

    /// <summary>Closes their eyes.</summary>
    void FallAsleep();

    /// <summary>The sleeve: what is worn on that hand lies on it.</summary>
    Node? GetLowerArmClothing(bool isLeft);
}
