namespace Brambletown.Playtests;

/// <summary>One line of a script.</summary>
sealed record Step(int Line, string Command, string Rest)
{
    public static Step Read(int number, string line)
    {
        var words = line.Split('#')[0].Trim().Split(' ', 2, StringSplitOptions.TrimEntries);
        return new(number, words[0], words.Length > 1 ? words[1] : "");
    }

    /// <summary>The news pop up over the first map of a run.</summary>
    static readonly string[] skipNews = ["until UpdatePromptView", "wait 1.5", "tap UpdatePromptView/BtnClose"];

    /// <summary>"repeat 2 tap drum; wait 1" stands for four steps, "skip news" for three, any other step for itself.</summary>
    public IEnumerable<Step> Unroll() =>
        Command == "repeat" && Rest.Split(' ', 2) is [var count, var round] && int.TryParse(count, out var times) && times > 0
            ? Enumerable.Repeat(round.Split(';'), times).SelectMany(texts => texts).Select(text => Read(Line, text))
            : this is { Command: "skip", Rest: "news" } ? skipNews.Select(text => Read(Line, text)) : [this];

    /// <summary>Steps that a script has given a name, with this one's words in place of "$1", "$2" and so on.</summary>
    public IEnumerable<Step> Fill(string steps)
    {
        foreach (var (index, word) in Rest.Split(' ').Index()) steps = steps.Replace($"${index + 1}", word);
        return steps.Split(';').Select(text => Read(Line, text));
    }

    public override string ToString() => $"{Command} {Rest}".TrimEnd();
}

/// <summary>A text with a step a line; the README beside the scripts lists them.</summary>
sealed record Script(string Name, IReadOnlyList<Step> Steps)
{
    const string Home = "tests/Playtests/Scripts";
    static readonly string[] commands =
    [
        "start", "enter", "add", "view", "screen", "window", "day", "night", "wait", "until", "tap", "press", "move", "release", "drag", "carry", "drop",
        "speak", "expect", "fails", "picture", "watch", "shot", "film", "things", "kill", "quit",
    ];

    public static IEnumerable<string> Names => Directory.GetFiles(Home, "*.txt", SearchOption.AllDirectories).Select(Path.GetFileNameWithoutExtension).Order()!;

    /// <summary>By its name, or by the path of a file elsewhere. All that can't be read is told at once.</summary>
    public static Script Read(string name)
    {
        var path = name.EndsWith(".txt") ? name : Directory.GetFiles(Home, $"{name}.txt", SearchOption.AllDirectories).FirstOrDefault();
        if (!File.Exists(path)) throw new PlaytestException($"There is no script {name}.");
        var steps = new List<Step>();
        var wrong = new List<string>();
        var named = new Dictionary<string, string>();
        foreach (var (index, line) in File.ReadAllLines(path).Index())
        {
            var first = Step.Read(index + 1, line);
            if (first.Command == "steps" && first.Rest.Split(' ', 2) is [var own, var whole])
            {
                named[own] = whole;
                continue;
            }
            var read = Fill(first).SelectMany(static step => step.Unroll()).Where(static step => step.Command != "").ToList();
            steps.AddRange(read);
            if (read.Find(step => !commands.Contains(step.Command)) is { } bad) wrong.Add($"{path}:{index + 1}: '{bad.Command}' is no command.");
        }
        if (wrong.Count > 0) throw new PlaytestException(string.Join('\n', wrong));
        return new(Path.GetFileNameWithoutExtension(path), steps);

        IEnumerable<Step> Fill(Step step) => named.TryGetValue(step.Command, out var text) ? step.Fill(text).SelectMany(Fill) : [step];
    }
}
