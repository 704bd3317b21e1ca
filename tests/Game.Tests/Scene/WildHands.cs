namespace Brambletown.Game.Tests;

/// <summary>Ten fingers that press, drag and let go without a plan.</summary>
sealed class WildHands(TestStage stage, Random chance)
{
    public const int Fingers = 10;

    /// <summary>Each step takes a tenth of a second, in which one finger does something.</summary>
    public void Play(int steps)
    {
        for (var step = 0; step < steps; step++)
        {
            var finger = chance.Next(Fingers);
            switch (chance.Next(4))
            {
                case 0: stage.Release(finger); break;
                case 1: stage.Press(FindSpot(), finger); break;
                default: stage.Move(FindSpot(), finger); break;
            }
            stage.Run(seconds: 0.1f);
        }
    }

    public void LetGo()
    {
        for (var finger = 0; finger < Fingers; finger++) stage.Release(finger);
    }

    /// <summary>Most of the time a child aims at something.</summary>
    Spot FindSpot()
    {
        var things = Scene.Instance.GetAllItem().FindAll(static item => item.Node.IsShown && CameraManager.Instance.InCameraX(item.GetPosition().X, -1));
        if (Scene.Instance.houseDIYBox is { isOpen: true } box) things.AddRange(box.content.Children.Select(entry => entry.GetComponent<BaseItem>()!));
        var spot = things.Count == 0 || chance.Next(3) == 0 ? Spot.Screen(chance.Next(1280), chance.Next(720)) : things[chance.Next(things.Count)].model!;
        // The middle of something as wide as the sea may lie outside the window, where no finger gets.
        return Spot.Screen(Math.Clamp(spot.OnScreen.X, 0, 1280), Math.Clamp(spot.OnScreen.Y, 0, 720));
    }
}
