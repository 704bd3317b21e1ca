using Brambletown.Bench;

// ./bench measures everything, ./bench NAME one thing.
Budget[] budgets =
[
    new("rest", "ms", 1, Places.Rest),
    new("drag", "ms", 2, Places.Drag),
    new("garbage", "bytes", 0, Places.Garbage),
    new("memory", "MB", 1024, Memory.Measure),
    new("start", "s", 2, Start.Measure),
    new("enter", "s", 0.5, Places.Enter),
    new("sprites", "ms", 3, Sprites.Measure),
    new("peers", "of the time of the faster one", 0.25, Peers.Measure),
    new("save", "ms", 50, Saves.Measure),
    new("build", "s", 60, Builds.Full),
    new("rebuild", "s", 1, Builds.Empty),
];

var chosen = args.Length == 0 ? budgets : [.. budgets.Where(budget => args.Contains(budget.Name))];
if (chosen.Length == 0 || chosen.Length < args.Length)
{
    Console.Error.WriteLine($"What can be measured: {string.Join(", ", budgets.Select(budget => budget.Name))}");
    return 2;
}
var missed = 0;
foreach (var budget in chosen)
{
    var value = budget.Measure();
    if (value > budget.AtMost) missed++;
    Console.WriteLine(FormattableString.Invariant($"{budget.Name}: {value:0.##} {budget.Unit} (at most {budget.AtMost})"));
}
return missed > 0 ? 1 : 0;

/// <summary>What something may cost.</summary>
sealed record Budget(string Name, string Unit, double AtMost, Func<double> Measure);
