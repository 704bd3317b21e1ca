/*
 * Runs the benchmarks and holds each figure against a limit. Three special forms of the arguments
 * come first; each does one job in this process and returns 0 without touching the table.
 * Otherwise the arguments are names from the table, checked before anything is measured, and the
 * matching rows run one after another. The exit code is 0 when the limits are kept, 1 when one is
 * missed and 2 for an unknown name. Nothing here catches an exception, so a measurement that
 * throws ends the run before the rows after it.
 */
using Brambletown.Bench;

// The pattern fits only when the number of arguments is right too, here three. It has to stand
// before the check of names, which would take these words for things to measure. bool.Parse throws
// on anything but true or false.
if (args is [Peers.Draw, var who, var isGrouped])
{
    Peers.DrawHere(who, bool.Parse(isGrouped));
    return 0;
}

if (args is [Display.Full, var what])
{
    Display.MeasureHere(what);
    return 0;
}

if (args is [Landings.First, var place, var maker])
{
    Landings.MeasureHere(int.Parse(place), maker);
    return 0;
}

// ./bench measures everything, ./bench NAME one thing. A name may have several lines.
const string StepOnly = "a step, without painting its picture";
// Each row holds a function, so building the table measures nothing; the work starts when the loop
// below calls Measure. Rows may share a name even when they stand apart, as the paint rows do, and
// one argument picks them all. A method that returns a Figure can be named directly, while one
// that returns a double needs a lambda, as only there does the compiler apply the conversion to
// Figure.
Budget[] budgets =
[
    new("rest", "ms", 1, () => new(Places.Rest(), StepOnly)),
    new("rest", "ms", 1, () => new(Places.GenericAtRest(), $"with 200 generic things; {StepOnly}")),
    new("rest", "frames", 0, () => new(Places.GenericPainted(), "of 1800 in which 200 generic things paint, at rest")),
    new("rest", "frames", 0, () => new(Places.GenericPaintedOutOfView(), "of 1800 in which they paint out of view, all tapped")),
    new("rest", "ms", 1, () => new(Places.ClocksRunning(), $"with 50 running clocks and counters; {StepOnly}")),
    new("drag", "ms", 2, () => new(Places.Drag(), StepOnly)),
    new("garbage", "bytes", 0, () => Places.Garbage()),
    new("garbage", "bytes", 0, () => new(Places.GenericGarbage(), "with 200 generic things, left alone: the better of two half minutes")),
    new("garbage", "bytes", 0, () => new(Places.ClocksGarbage(), "with 50 running clocks and counters")),
    new("garbage", "bytes", 0, () => new(Places.MonitorsGarbage(), "with 6 running monitors")),
    new("garbage", "bytes", 0, () => new(Places.BeautyGarbage(), "while hair is dyed and blown, and a face powdered")),
    new("kinds", "ms", 1, () => new(Places.KindsAtRest(), $"at rest; {StepOnly}")),
    new("kinds", "frames", 0, () => new(Places.KindsPainted(), "of 200 in which they paint, at rest")),
    new("kinds", "ms", 2, () => new(Places.KindsBusy(), $"busy; {StepOnly}")),
    new("kinds", "bytes", 0, () => new(Places.KindsGarbage(), "busy")),
    new("fixtures", "ms", 2, () => new(Places.BeltsBusy(), $"belts, cables and taps; {StepOnly}")),
    new("fixtures", "bytes", 0, () => new(Places.BeltsGarbage(), "belts, cables and taps")),
    new("fixtures", "ms", 16, Places.PaperAndMirror),
    new("fixtures", "frames", 0, () => new(Places.MirrorPainted(), "of 200 in which a mirror before a still room paints")),
    new("kitchen", "ms", 1, () => new(Places.KitchenAtRest(), $"idle machines; {StepOnly}")),
    new("kitchen", "ms", 2, () => new(Places.KitchenBusy(), $"ten cookers smoke and three machines pour; {StepOnly}")),
    new("kitchen", "bytes", 0, () => new(Places.KitchenGarbage(), "ten cookers smoke and three machines pour")),
    new("train", "ms", 1, Places.TrainBusy),
    new("train", "bytes", 0, () => new(Places.TrainGarbage(), "the station at top speed: the better of two times ten seconds")),
    new("train", "bytes", 0, () => new(Places.CarWashGarbage(), "the car wash with water, brushes and wind")),
    new("weather", "ms", 2, () => new(Places.WeatherBusy(), $"rain, flakes, fireworks, smoke, ten fires and twelve pets; {StepOnly}")),
    new("weather", "bytes", 0, () => new(Places.WeatherGarbage(), "the same, once it has settled: the best of three half minutes")),
    new("weather", "frames", 0, () => new(Places.FiresAndPetsPaintedOutOfView(), "of 1800 in which fires and pets paint out of view")),
    new("weather", "ms", 16, Places.WeatherFrame),
    new("weather", "ms", 16, () => Display.MeasureFull("rain")),
    new("rides", "ms", 2, Places.CoasterBusy),
    new("rides", "bytes", 0, () => new(Places.CoasterGarbage(), "the coaster at level 5, over a whole round")),
    new("games", "ms", 2, () => new(Places.CourseBusy(), $"the running obstacle course with ten people; {StepOnly}")),
    new("games", "bytes", 0, () => new(Places.CourseGarbage(), "the same, while nobody falls")),
    new("games", "ms", 2, () => new(Places.ArcadeBusy(), $"the arcade with every machine playing; {StepOnly}")),
    new("games", "bytes", 0, Places.ArcadeGarbage),
    new("rides", "ms", 2, Places.FunfairBusy),
    new("rides", "bytes", 0, () => new(Places.FunfairGarbage(), "the funfair at level 5")),
    new("voice", "ms", 100, Voices.EndOfTake),
    new("paint", "ms", 5, Places.Spray),
    new("paint", "bytes", 0, () => new(Places.SprayGarbage(), "the same")),
    new("paint", "ms", 50, Places.Print),
    new("cameras", "frames", 0, () => new(Places.CamerasPainted(), "of 200 in which four live pictures of a still room with 500 things paint")),
    new("cameras", "ms", 3, () => new(Places.CamerasBusy(), $"somebody is dragged before them; {StepOnly}")),
    new("cameras", "bytes", 0, () => new(Places.CamerasGarbage(), "the same")),
    new("cameras", "ms", 30, () => new(Places.TakePhoto(), "a photo, from the press to the paper")),
    new("landings", "ms", 10, Landings.Measure),
    new("landings", "ms", 40, Landings.MeasureFirst),
    new("scroll", "ms", 16, Places.Scroll),
    new("title", "ms", 16, Title.Measure),
    new("memory", "MB", 1024, () => Memory.Measure()),
    new("memory", "MB", 1024, () => new(Memory.MeasureWalk(), "on a walk through all places")),
    new("start", "s", 2, () => Start.Measure()),
    new("enter", "s", 0.5, () => Places.Enter()),
    new("enter", "s", 0.5, () => new(Places.EnterPostOffice(), "the post office, with all goods that can be ordered")),
    new("house", "s", 1, () => new(Places.EnterHouse(), "until it stands, with ten packs and 100 decorations")),
    new("house", "MB", 256, () => new(Places.HousePictures(), "of pictures")),
    new("house", "ms", 50, Places.ChangeTab),
    new("house", "ms", 16, () => new(Places.SearchInVain(), "a search that finds no place")),
    new("house", "ms", 2, () => new(Places.Furnish(), $"while each finger drags a thing; {StepOnly}")),
    new("house", "bytes", 0, () => new(Places.FurnishGarbage(), "the same")),
    new("house", "ms", 33, Places.FurnishedFrame),
    new("creator", "s", 0.5, Creator.Open),
    new("creator", "ms", 50, () => Creator.Fill(isPooled: false)),
    new("creator", "ms", 16, () => Creator.Fill(isPooled: true)),
    new("creator", "ms", 2, Creator.Scroll),
    new("creator", "bytes", 0, Creator.ScrollGarbage),
    new("creator", "ms", 16, Creator.ScrollFrame),
    new("creator", "ms", 2, () => Creator.Slide(toPicture: false)),
    new("creator", "ms", 16, () => Creator.Slide(toPicture: true)),
    new("creator", "frames", 0, Creator.Painted),
    new("map", "ms", 1, Town.Step),
    new("map", "bytes", 0, Town.Garbage),
    new("map", "windows", 0.25, Town.Painted),
    new("map", "ms", 8, Town.Frame),
    new("map", "ms", 16, Town.GlidingFrame),
    new("map", "ms", 16, () => Display.MeasureFull("map")),
    new("map", "ms", 16, () => Display.MeasureFull("news")),
    new("map", "s", 0.5, Town.Return),
    new("sprites", "ms", 3, () => new(Sprites.Measure(isGrouped: false, toPicture: false).Typical, StepOnly)),
    new("peers", "of the time of the faster one", 0.6, () => Peers.Measure(isGrouped: false)),
    new("peers-grouped", "of the time of the faster one", 1, () => Peers.Measure(isGrouped: true)),
    new("save", "ms", 50, () => new(Saves.Measure(), "the median")),
    new("paint", "ms", 50, Saves.MeasureWithPictures),
    new("save", "ms", 50, () => new(Saves.MeasureWithPhotos(), "the median, from a place with 100 photos")),
    new("build", "s", 90, () => new(Builds.Full(), "the whole town, with an empty cache, on two cores")),
    new("rebuild", "s", 1, () => Builds.Empty()),
];

var names = budgets.Select(budget => budget.Name).Distinct().ToList();
// All is true for an empty list, so a run without arguments passes and measures the whole table.
// Names are compared with case, and a single unknown one stops the run before anything is
// measured.
if (!args.All(names.Contains))
{
    Console.Error.WriteLine($"What can be measured: {string.Join(", ", names)}");
    return 2;
}
// Once set by a miss it stays set, so the loop can go on through the remaining rows and the exit
// code still tells of it.
var hasFailed = false;
// The table sets the order, not the arguments: drag rest runs the rest rows first. A name given
// twice still measures its rows once.
foreach (var budget in budgets.Where(budget => args.Length == 0 || args.Contains(budget.Name)))
{
    var (value, remark) = budget.Measure();
    // A value equal to the limit passes, so a limit of 0 is kept by 0. The comparison comes before
    // the rounding for print: 1.004 ms against a limit of 1 is a miss, though the line shows 1.
    var isMissed = value > budget.AtMost;
    hasFailed |= isMissed;
    var verdict = isMissed ? " MISSED" : "";
    // The invariant culture keeps the decimal point whatever the user's language. A rest row of
    // 0.42 ms reads rest: 0.42 ms (at most 1), then two spaces and the remark; when the remark is
    // empty, TrimEnd takes those spaces off.
    Console.WriteLine(FormattableString.Invariant($"{budget.Name}: {value:0.##} {budget.Unit} (at most {budget.AtMost}){verdict}  {remark}").TrimEnd());
}
return hasFailed ? 1 : 0;

/// <summary>What something may cost.</summary>
sealed record Budget(string Name, string Unit, double AtMost, Func<Figure> Measure);

/// <summary>What was measured, and what the number alone doesn't say.</summary>
readonly record struct Figure(double Value, string Remark = "")
{
    /// <summary>
    /// Lets a lambda that returns a plain number serve where a Figure is wanted. The remark is then
    /// empty, so the printed line ends after the limit or the verdict.
    /// </summary>
    public static implicit operator Figure(double value) => new(value);
}
