namespace Brambletown.Game;

/// <summary>What the buttons of all screens have in common. A button that a drawing doesn't have is never pressed.</summary>
static class Buttons
{
    const float PaleAlpha = 0.35f;

    extension(Node? button)
    {
        /// <summary>Makes it a button that clicks and grows under the finger, and does its work when that lets go.</summary>
        /// <param name="isSilent">If the action itself makes a sound, or none is wanted.</param>
        public ButtonObject? MakeButton(Action onClick, float pressedScale = 1.25f, float scale = 1, bool isSilent = false)
        {
            if (!button.IsAlive()) return null;
            var feedback = button.AddComponent<ButtonObject>();
            feedback.InitParams(pressedScale, pressedScale, scale, scale);
            button.On(PointerKind.Press, () =>
            {
                if (!isSilent) AudioManager.Instance.PlaySound(AudioConst.BTN_1);
                feedback.ZoomIn();
            });
            button.On(PointerKind.Leave, feedback.ZoomOut);
            button.On(PointerKind.Release, feedback.ZoomOut);
            button.On(PointerKind.Click, onClick);
            return feedback;
        }

        /// <summary>One that can't be used is pale, and takes no fingers.</summary>
        public void SetUsable(bool val)
        {
            if (button?.GetComponent<Image>() is not { } image) return;
            image.TakesTouches = val;
            image.Color = Color.White.WithAlpha(val ? 1 : PaleAlpha);
        }

        /// <summary>Calls the action whenever a finger does that to it.</summary>
        public void On(PointerKind kind, Action action)
        {
            if (button.IsAlive()) PointerEvents.Of(button).Add(kind, _ => action());
        }
    }
}
