namespace Brambletown.Game;

public partial class CharacterItem
{
    public enum Type { Adult, Child, Baby }

    /// <summary>The poses that a player or a thing can make somebody strike.</summary>
    public enum ActionType
    {
        Normal, ACTION_1, ACTION_2, ACTION_3, ACTION_4, ACTION_5, ACTION_6, ACTION_7, ACTION_8, ACTION_9, ACTION_10, ACTION_11,
        ACTION_12, ACTION_13, ACTION_14, ACTION_15, ACTION_16, ACTION_17, ACTION_18, ACTION_19, ACTION_20, ACTION_21, ACTION_22,
        ACTION_23, ACTION_24, Yoga4, Yoga5, Yoga6,
        Yoga1 = 101, Yoga2, Yoga3, ACTION_A_1, ACTION_A_2, ACTION_A_3, ACTION_A_4,
    }
}
