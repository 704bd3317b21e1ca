using System.Buffers.Binary;
using System.Reflection;
using System.Reflection.Emit;

namespace Brambletown.ContentBuilder;

/// <summary>
/// Tells of the sounds and effects that the game's code names, and that don't exist. The compiler copies a constant to
/// where it is used, so the texts of methods and attributes are read, and a constant that nobody uses wants nothing.
/// </summary>
sealed class NamesInCode : ContentKind
{
    const BindingFlags Declared = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    /// <summary>The highest byte of the token of a text.</summary>
    const byte TextToken = 0x70;

    static readonly HashSet<string?> audioConstants = [.. typeof(AudioConst).GetFields().Select(field => field.GetValue(null) as string)];

    public override IEnumerable<string> Code => ["ContentBuilder/Checks/", "Game/"];

    internal Func<IEnumerable<Type>> Classes { get; init; } = typeof(BaseItem).Assembly.GetTypes;

    public override IEnumerable<Job> Plan(ContentFiles files) => [new("names in code", [], work => Check(work, files))];

    void Check(Work work, ContentFiles files)
    {
        var known = new SoundsAndEffects(work, files);
        foreach (var type in Classes())
        {
            // Lambdas and routines are compiled into nested classes.
            List<Type> around = [type];
            while (around[^1].DeclaringType is { } outer) around.Add(outer);
            foreach (var name in TextsOf(type).Where(IsName).Distinct())
            {
                // A node of a drawing may be named like an effect.
                if (known.Missing(name) is { } mistake && !around.SelectMany(NeedsAttribute.Of).Any(path => path.Split('/').Contains(name)))
                    work.Error($"{around[^1].Name.Split('`')[0]}.cs: the code names {mistake}");
            }
        }
    }

    static bool IsName(string text) => SoundsAndEffects.NamedIn(text).FirstOrDefault() == text || audioConstants.Contains(text);

    static IEnumerable<string> TextsOf(Type type) =>
        type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared)).SelectMany(TextsOf)
            .Concat(type.GetCustomAttributesData()
                .SelectMany(attribute => attribute.ConstructorArguments.Concat(attribute.NamedArguments.Select(named => named.TypedValue)))
                .SelectMany(TextsOf));

    static IEnumerable<string> TextsOf(CustomAttributeTypedArgument argument) => argument.Value switch
    {
        string text => [text],
        IEnumerable<CustomAttributeTypedArgument> list => list.SelectMany(TextsOf),
        _ => [],
    };

    static IEnumerable<string> TextsOf(MethodBase method)
    {
        var code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (var i = 0; i + 4 < code.Length; i++)
        {
            if (code[i] == OpCodes.Ldstr.Value && code[i + 4] == TextToken
                && TextOf(method.Module, BinaryPrimitives.ReadInt32LittleEndian(code.AsSpan(i + 1))) is { } text)
                yield return text;
        }
    }

    /// <summary>None where the bytes of other instructions only look like the loading of a text.</summary>
    static string? TextOf(Module module, int token)
    {
        try
        {
            return module.ResolveString(token);
        }
        catch (Exception failure) when (failure is ArgumentException or BadImageFormatException)
        {
            return null;
        }
    }
}
