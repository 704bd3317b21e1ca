/*
 * Starts the crash reporter when the singleton is built, telling it the channel and the first
 * three parts of the assembly's version; without an app id nothing starts, and a failure is only
 * logged.
 */
namespace Brambletown.Game;

/// <summary>Has crashes reported from the first moment on.</summary>
public sealed class AnalyticsManager : Singleton<AnalyticsManager>
{
    AnalyticsManager()
    {
        if (PluginsConst.CRASH_APP_ID != "") ServiceCall.Try("The crash reporter", InitCrashReporter);
    }

    static void InitCrashReporter()
    {
        var reports = Engine.Services.Current.CrashReports;
        var version = typeof(AnalyticsManager).Assembly.GetName().Version!.ToString(fieldCount: 3);
        reports.Configure(PluginsConst.CHANNEL, version, userId: null, startDelay: 0);
        reports.Start(PluginsConst.CRASH_APP_ID);
        reports.ReportUncaughtExceptions();
    }
}
