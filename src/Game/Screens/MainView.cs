namespace Brambletown.Game;

/// <summary>The title.</summary>
public sealed class MainView : BaseView;
