namespace Brambletown.Game;

public sealed partial class Face
{
    public enum State { Default, Blink, Eat, Sleep, Happy, KeepHappy, Sad, KeepSad, EatAndUncomfortable }

    public enum EyeState { Normal, Close, Happy, Ill }

    public enum MouthState { Normal, Open, Ill }

    public enum BrowState { Normal, Ill }

    /// <summary>The plain face, and those that a player can choose.</summary>
    public enum Expression
    {
        E0, E1, E2, E3, E4, E5, E6, E7, E8, E9, E10, E11, E12, E13, E14, E15, E16, E17, E18, E19, E20, E21, E22, E23, E24, E25, E26,
        E27, E28, E29, E30, E31, E32,
    }
}
