namespace Brambletown.Game;

/// <summary>A test tube that another one is held against.</summary>
public class TestTubeCollItemData(TestTubeItem item)
{
    public TestTubeItem item = item;

    /// <summary>For how many seconds.</summary>
    public float collTimer;
}
