namespace Brambletown.Game;

/// <summary>For whoever builds the game: a button for each place, and one that clears the world without asking. No button of the game leads here.</summary>
public sealed class MainTestView(SceneController clr) : BaseView
{
    const string BTN_SCENE = "BtnScene";
    const int Test1 = 10000, Test2 = 9999;

    static readonly int[] houses = [10001, 10002, 10003, 10004, 10005, 10007, 10008, 10009];

    protected override void OnLoaded()
    {
        foreach (var button in GetChild("ScrollView/Viewport/Content")?.GetChildren() ?? [])
            if (button.Name.StartsWith(BTN_SCENE)) MakeWayTo(int.Parse(button.Name.AsSpan(BTN_SCENE.Length)), button);
        GetChild("ScrollView")?.GetComponent<ScrollView>()?.VerticalPosition = 0;
        MakeWayTo(Test1, GetChild("BtnTest1"));
        MakeWayTo(Test2, GetChild("BtnTest2"));
        GetChild("BtnCC").MakeButton(() => clr.ChangeScene(SceneType.CHARACTER_CUSTOM, null, needOpenLoadingView: true));
        GetChild("BtnReset").MakeButton(() =>
        {
            clr.ClearArchive();
            foreach (var house in houses) clr.DeleteMapArchive(house);
        });
    }

    void MakeWayTo(int place, Node? button) =>
        button.MakeButton(() => clr.ChangeScene(SceneType.SCENE, [place], needOpenLoadingView: true));
}
