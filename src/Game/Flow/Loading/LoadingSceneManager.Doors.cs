using System.Collections;

namespace Quorvel.Game.Flow;

public sealed partial class LoadingSceneManager
{
    private const float LongestSilence = 60;
    private const float UsualPause = 0.1f, PauseAfterSilence = 0.25f;
    private const float SecondsToTurnBack = 0.1f;

    /// <summary>The doors: "Close", then "Scroll" as often as it takes, then "Open".</summary>
    public Rig skeletonAnimation = null!;

    /// <summary>The wheel that turns on longer ways than home.</summary>
    public Rig skeletonAnimationObjLoading = null!;

    private Routine? _opening;

    /// <summary>The doors have met: nothing of the old scene can be seen.</summary>
    public bool isClose { get; private set; }

    /// <summary>The doors open when the running "Scroll" is through.</summary>
    public bool isEndScroll { get; private set; }

    public void CoverAtOnce()
    {
        (objLoading.Active, isClose, isEndScroll) = (true, true, false);
        skeletonAnimation.Play("Scroll");
    }

    private IEnumerator PlayAnimClose()
    {
        if (!isClose)
        {
            objLoading.Active = true;
            skeletonAnimation.Play("Close", mix: skeletonAnimation.Current()?.Name == "Open" ? SecondsToTurnBack : 0);
        }

        while (!isClose) yield return null;
        isEndScroll = false;
    }

    /// <summary>While the doors are closed they give advice.</summary>
    private void PlayAnimScroll()
    {
        CoverAtOnce();
        (lToolTip.Object.Active, skeletonAnimationObjLoading.Object.Active) = (true, GameContext.sceneLoad is not ("Home" or "HomeAB"));
        // At once: loading stops the picture.
        lToolTip.JumpToEnd();
    }

    private void PlayAnimOpen()
    {
        isClose = false;
        lToolTip.PlayReverse();
        skeletonAnimation.Play("Open");
    }

    private void OnAnimComplete()
    {
        switch (skeletonAnimation.Current()?.Name)
        {
            case "Close":
                PlayAnimScroll();
                break;
            // The word of a scene that is being left again opens nothing.
            case "Scroll" when isEndScroll && !isLoadingScene:
                PlayAnimOpen();
                break;
            case "Scroll":
                skeletonAnimation.Play("Scroll");
                break;
            case "Open":
                objLoading.Active = false;
                Messages.Send(MessageID.ON_OPEN_DOOR_COMPLETE);
                break;
        }
    }
}
