/*
 * Builds one delegate per call that copies the settings of a component class from one instance to
 * another. Compile emits an assignment for each member in kind.Settings, and Copied picks the
 * right-hand side from the member's declared type. References to nodes and components go through
 * the CopyMap, which Node.Copy fills with the whole tree before it copies settings, so a setting
 * may point at a node further down.
 */
using System.Linq.Expressions;
using System.Reflection;

namespace Brambletown.Engine;

/// <summary>
/// Writes the copying of a class's settings as code: entering a place copies thousands of components, too many for
/// asking reflection each time.
/// </summary>
static class SettingsCopier
{
    public static Action<Component, Component, CopyMap> Compile(ComponentKind kind)
    {
        var from = Expression.Parameter(typeof(Component));
        var to = Expression.Parameter(typeof(Component));
        var map = Expression.Parameter(typeof(CopyMap));
        var source = Expression.Variable(kind.Type);
        var target = Expression.Variable(kind.Type);
        // Both casts run once, up front; an instance of another class fails here, before any
        // setting is written.
        var steps = new List<Expression>
        {
            Expression.Assign(source, Expression.Convert(from, kind.Type)),
            Expression.Assign(target, Expression.Convert(to, kind.Type)),
        };
        foreach (var member in kind.Settings)
        {
            var type = TypeOf(member);
            var value = Expression.MakeMemberAccess(source, member);
            // A property is written through its setter, so setter code runs during the copy, in
            // the order of kind.Settings.
            steps.Add(Expression.Assign(Expression.MakeMemberAccess(target, member), Copied(value, type, map)));
        }
        return Expression.Lambda<Action<Component, Component, CopyMap>>(
            Expression.Block([source, target], steps), from, to, map).Compile();
    }

    public static Type TypeOf(MemberInfo setting) =>
        setting is FieldInfo field ? field.FieldType : ((PropertyInfo)setting).PropertyType;

    /// <summary>
    /// Goes by declared type, one level deep: List&lt;int&gt; gets a new list, Node[] goes through
    /// OfArray&lt;Node&gt;, but a Dictionary or the inner arrays of a List&lt;int[]&gt; stay shared
    /// with the source.
    /// </summary>
    static Expression Copied(Expression value, Type type, Expression map)
    {
        if (IsPartOfTree(type)) return Mapped(nameof(CopyMap.Of), type);
        var element = type.IsArray ? type.GetElementType()!
            : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
            : null;
        if (element == null) return value;
        if (IsPartOfTree(element)) return Mapped(type.IsArray ? nameof(CopyMap.OfArray) : nameof(CopyMap.OfList), element);
        // Lists of plain values belong to their component: a copy that grows must not lengthen the original's.
        var copy = typeof(SettingsCopier).GetMethod(type.IsArray ? nameof(CopyArray) : nameof(CopyList),
            BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(element);
        return Expression.Call(copy, value);

        // GetMethod by name alone finds only public methods and throws if the name is overloaded,
        // so the CopyMap methods used here must stay public and unique.
        Expression Mapped(string how, Type what) =>
            Expression.Call(map, typeof(CopyMap).GetMethod(how)!.MakeGenericMethod(what), value);
    }

    static bool IsPartOfTree(Type type) => type == typeof(Node) || typeof(Component).IsAssignableFrom(type);

    static T[]? CopyArray<T>(T[]? values) => (T[]?)values?.Clone();

    static List<T>? CopyList<T>(List<T>? values) => values == null ? null : [.. values];
}
