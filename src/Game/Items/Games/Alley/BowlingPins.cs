namespace Brambletown.Game;

/// <summary>The ten pins of a lane, which fall in named groups, and the burst that goes with each group.</summary>
sealed class BowlingPins
{
    public const int Count = 10;

    const string Strike = "10down";

    static readonly string[] spineActionRound1 = ["3down", "4down_b", "3down_b", "4down", "5down", "2down"];
    static readonly string[] spineActionRound2 = ["9down_a", "6down_b", "7down", "8down", "9down_b", "6down_a"];

    static readonly Dictionary<string, int[]> pinsGroupDic = new()
    {
        ["2down"] = [1, 3],
        ["3down"] = [1, 2, 4],
        ["3down_b"] = [1, 2, 5],
        ["4down"] = [1, 2, 3, 5],
        ["4down_b"] = [1, 2, 3, 4],
        ["5down"] = [1, 2, 3, 4, 5],
        ["6down_a"] = [1, 3, 6, 10, 2, 5],
        ["6down_b"] = [1, 2, 3, 4, 5, 6],
        ["7down"] = [1, 2, 3, 4, 5, 6, 7],
        ["8down"] = [1, 2, 3, 4, 5, 6, 7, 8],
        ["9down_a"] = [1, 2, 3, 4, 5, 6, 7, 8, 9],
        ["9down_b"] = [1, 2, 3, 4, 5, 6, 7, 9, 10],
        [Strike] = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10],
    };

    readonly SkeletalAnimation[] pinsAnimationsList;
    readonly Node bursts;

    /// <param name="pins">In the order of their numbers.</param>
    /// <param name="bursts">Has a child for each group, with its skeletons below it.</param>
    public BowlingPins(SkeletalAnimation[] pins, Node bursts)
    {
        (pinsAnimationsList, this.bursts) = (pins, bursts);
        foreach (var figure in pins) HideAfterAction(figure);
        foreach (var group in bursts.Children)
            foreach (var burst in group.Children) HideAfterAction(burst.GetComponent<SkeletalAnimation>());
    }

    /// <summary>The numbers of a group's pins; none for a name that is no group's.</summary>
    public static int[] Of(string group) => pinsGroupDic.GetValueOrDefault(group, []);

    /// <summary>What falls for a ball that runs so far across the lane, 0 being its left edge, in the first or the second throw.</summary>
    public static string GetDropGroup(float xratio, int frameVal) => (frameVal == 1, (double)xratio) switch
    {
        (true, <= 0.4) => spineActionRound1[Chance.Range(0, 2)],
        (true, <= 0.6) => Chance.Range(0, 5) == 1 ? Strike : spineActionRound1[Chance.Range(2, 5)],
        (true, _) => spineActionRound1[^1],
        (false, <= 0.4) => spineActionRound2[0],
        (false, <= 0.6) => Chance.Range(0, 3) == 1 ? Strike : spineActionRound2[Chance.Range(1, 5)],
        (false, _) => spineActionRound2[^1],
    };

    /// <summary>Topples the pins of a group, but for those that are down already.</summary>
    public void Knock(string group, int[] down)
    {
        foreach (var number in Of(group))
        {
            if (down.Contains(number)) continue;
            Show(pinsAnimationsList[number - 1], GetSpinAnimName(number, isAction: true));
            AudioManager.Instance.PlaySound(AudioConst.BOWLING_HIT_ + Chance.Range(1, 4));
        }
        if (bursts.Find(group) is not { } found) return;
        foreach (var burst in found.Children) Show(burst.GetComponent<SkeletalAnimation>(), "action");
    }

    public void Hide(string group)
    {
        foreach (var number in Of(group)) pinsAnimationsList[number - 1].Node.Active = false;
    }

    public void ResetPins()
    {
        for (var number = 1; number <= Count; number++) Show(pinsAnimationsList[number - 1], GetSpinAnimName(number, isAction: false));
    }

    /// <summary>Each row has its own animations. They are counted from the back, so the single pin stands in row 4.</summary>
    static string GetSpinAnimName(int index, bool isAction) => (isAction ? "action" : "none") + index switch { 1 => "4", <= 3 => "3", <= 6 => "2", _ => "1" };

    static void Show(SkeletalAnimation? figure, string animation)
    {
        figure?.Node.Active = true;
        figure.PlayAnim(animation, loop: false);
    }

    static void HideAfterAction(SkeletalAnimation? figure) => figure?.State?.Completed += entry =>
    {
        if (entry.Name.StartsWith("action", StringComparison.Ordinal)) figure.Node.Active = false;
    };
}
