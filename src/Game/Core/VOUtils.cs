using System.Reflection;

namespace Brambletown.Game;

public static class VOUtils
{
    /// <summary>A record's name and all that is in it, for the log: "P: x=1, y=2".</summary>
    public static string GetVOInfo<T>(T vo) where T : notnull
    {
        var fields = typeof(T).GetFields(BindingFlags.Instance | BindingFlags.Public);
        return $"{typeof(T).Name}: {string.Join(", ", fields.Select(field => $"{field.Name}={field.GetValue(vo)}"))}";
    }
}
