using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>Lifts a button above the dimmed screen and takes its next press.</summary>
public sealed partial class TutorialManager
{
    private const float SecondsOfClick = 0.5f;

    private static readonly Vector2 FingerTip = new(-40, 36), HalfOfHand = new(42, 42);

    private readonly List<LiftedObject> _changeParentObjs = [];
    private readonly List<(Particles Effect, int Order)> _listParticles = [];
    private EventCalls _ownClicked = new(), _ownRefused = new();
    private bool _isPressed;

    /// <summary>The button that the player is asked to press.</summary>
    public Button? Highlighted { get; private set; }

    /// <summary>Its press puts everything back, does what the button always does, and then calls the extra handlers.</summary>
    public void ChangeLayerObjects(Vector2 deltaPos, Button button, Action[] extraDelegates, bool useClickFX, params SceneObject[] showObjs)
    {
        if (Highlighted != null) ChangeWithoutClick();
        foreach (var thing in showObjs.Prepend(button.Object)) ChangeLayerObjectUp(thing);
        (goHand.Active, goHand.LocalPosition) = (true, PlaceOfHand(button, deltaPos));

        (Highlighted, _ownClicked, _ownRefused) = (button, button.Clicked, button.Refused);
        var wasOn = button is Toggle { On: true };
        button.Clicked = button.Refused = new EventCalls();
        button.Clicked.Add(() =>
        {
            // A toggle switches when it is back among its group.
            if (button is Toggle toggle) toggle.On = wasOn;
            if (!_isPressed) Run(Press(button, extraDelegates, useClickFX));
        });
    }

    /// <summary>
    /// The hand touches a button at its rim, so that its words and price can be read: a wide one from below, others from the side. Where it would leave the
    /// screen there, it comes from below as well.
    /// </summary>
    private static Vector2 PlaceOfHand(Button button, Vector2 offset)
    {
        var (middle, farthest) = (button.Object.LocalPosition + offset, new Vector2(View.CanvasWidth, View.CanvasHeight) / 2 - HalfOfHand);
        var beside = middle + new Vector2(Inside(button.Size.X), 0);
        var isBelow = button.Size.X > button.Size.Y * 1.4f || beside.X > farthest.X;
        return Vector2.Clamp(isBelow ? middle - new Vector2(0, Inside(button.Size.Y)) : beside, -farthest, farthest);
    }

    private static float Inside(float size) => Math.Clamp(size / 2 - 12, 0, 60);

    public void ChangeLayerObjectUp(SceneObject obj)
    {
        _scene = Scenes.Current;
        _changeParentObjs.Add(new LiftedObject(obj, cacheObj));
    }

    public void ChangeLayersBack()
    {
        foreach (var (effect, order) in _listParticles) effect.Order = order;
        _listParticles.Clear();
        foreach (var lifted in _changeParentObjs) Log.Info(lifted.ToString());
        ChangeWithoutClick();
    }

    public void ChangeWithoutClick()
    {
        if (Highlighted is { } button) (button.Clicked, button.Refused) = (_ownClicked, _ownRefused);
        foreach (var lifted in _changeParentObjs) lifted.PutBack();
        _changeParentObjs.Clear();
        (Highlighted, goHand.Active) = (null, false);
    }

    public IEnumerator PlayClickFX(bool useFX)
    {
        if (!useFX) yield break;

        (clickFX.Object.LocalPosition, clickFX.Object.Active) = (goHand.LocalPosition + FingerTip, true);
        yield return Wait.RealSeconds(SecondsOfClick);
        clickFX.Object.Active = false;
    }

    private IEnumerator Press(Button button, Action[] extraDelegates, bool useClickFX)
    {
        _isPressed = true;
        StatusFxFocus(false);
        yield return PlayClickFX(useClickFX);
        ChangeLayersBack();
        _isPressed = false;

        // A sequence's next step may never come: only a level's lesson keeps the screen covered between two steps.
        if (!_isTeaching) ActiveBackground(false);
        if (!button.Alive()) yield break;

        var sound = button.ClickSound;
        button.ClickSound = "";
        button.Click();
        button.ClickSound = sound;
        foreach (var extra in extraDelegates) extra();
    }

    private void DropHighlight()
    {
        ChangeLayersBack();
        StatusFxFocus(false);
        _isPressed = false;
        if (!_isTeaching) ActiveBackground(false);
    }
}
