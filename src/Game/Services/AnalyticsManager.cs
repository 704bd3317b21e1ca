namespace Brambletown.Game;

/// <summary>Has crashes reported from the first moment on.</summary>
public sealed class AnalyticsManager : Singleton<AnalyticsManager>
{
    AnalyticsManager() => Engine.Services.Current.CrashReports.Start();
}
