using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>Prepares the scene that decides where the player goes, behind a progress bar.</summary>
public sealed class LoadDataScene : Behaviour
{
    public ProgressBar sLoad = null!;
    public Label lLoad = null!, tLoad = null!;

    protected override void OnStart() => Run(TrueProgress());

    private IEnumerator TrueProgress()
    {
        var load = Scenes.LoadInBackground("InitScene");
        StartProgress.Show(sLoad, lLoad, load.Progress);
        tLoad.Text = "(2/2)";
        yield return null;
        load.AllowActivation = true;
    }
}
