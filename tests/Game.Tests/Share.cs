using Xunit.Abstractions;
using Xunit.Sdk;

namespace Brambletown.Game.Tests;

/// <summary>
/// A process runs one engine at a time, so <c>./test</c> starts several and deals the cases out among them.
/// <c>BRAMBLETOWN_SHARE=2/8</c> runs the second of eight shares; without it all cases run.
/// </summary>
public sealed class Share(IMessageSink messages) : ITestCaseOrderer
{
    /// <summary>The cases of one class. Those of a theory go round, so each share gets as many places as the others.</summary>
    public IEnumerable<T> OrderTestCases<T>(IEnumerable<T> cases) where T : ITestCase
    {
        if (Environment.GetEnvironmentVariable("BRAMBLETOWN_SHARE")?.Split('/') is [var number, var count])
        {
            var all = cases.OrderBy(test => test.DisplayName, StringComparer.Ordinal).ThenBy(test => test.UniqueID, StringComparer.Ordinal).ToList();
            // Otherwise the first share would get every class that has one case. A string's own hash differs between processes.
            var first = all[0].TestMethod.TestClass.Class.Name.Sum(letter => letter);
            cases = all.Where((_, i) => (first + i) % int.Parse(count) + 1 == int.Parse(number));
        }
        return new DefaultTestCaseOrderer(messages).OrderTestCases(cases);
    }
}
