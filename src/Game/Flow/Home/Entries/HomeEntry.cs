namespace Quorvel.Game.Flow;

/// <summary>Where an entry stands: in a column, in the row above Play, among the shortcuts, in the options menu.</summary>
public enum HomePlace { Left, Right, Bar, Shortcuts, Menu }

/// <summary>A feature's way in. Its object's name is the one that <see cref="HomeOffers"/> knows it by.</summary>
public sealed class HomeEntry : Behaviour
{
    public HomePlace Place;

    /// <summary>The smallest stands first.</summary>
    public int Order = 100;

    /// <summary>It is there once this one of <see cref="Gates"/> is open.</summary>
    [GateName] public string Gate = "";

    /// <summary>The popup that a tap opens. While the game has none of that name, the entry stays away.</summary>
    [TemplateName] public string Opens = "";

    /// <summary>There only while its feature has an offer under its name.</summary>
    public bool Waits;

    public bool NeedsServer;

    /// <summary>The field of <see cref="SCVersionConfig"/> by which the server can close it.</summary>
    public string Switch = "";

    /// <summary>Content that has to be on this machine first.</summary>
    public string Download = "";

    public SceneObject? Dot;

    private bool _showsDot;

    public bool IsDue => (Gate.Length == 0 || Gates.Named(Gate).IsOpen) && (Opens.Length == 0 || HomeWays.Has(Opens))
        && (!Waits || HomeOffers.IsOffered(Object.Name));

    public void Open()
    {
        if (HomeWays.IsBusy || (NeedsServer && !HomeWays.IsOnline()) || !IsSwitchedOn()) return;

        if (Download.Length > 0) DownloadAddressableManager.Instance.CheckDownload(Download, () => Show(replaces: true), () => Show(Place == HomePlace.Menu));
        else Show(Place == HomePlace.Menu);
    }

    /// <summary>Comes and goes as it is due. A dot that no offer drives is left to whoever else does.</summary>
    public void Refresh()
    {
        Object.Active = IsDue;
        if (Dot != null && (HomeOffers.HasDot(Object.Name) || _showsDot)) Dot.Active = _showsDot = HomeOffers.HasDot(Object.Name);
    }

    private void Show(bool replaces)
    {
        if (replaces) HomeWays.Replace(Opens, canBack: false, HomeOffers.DataOf(Object.Name));
        else HomeWays.Show(Opens, HomeOffers.DataOf(Object.Name));
    }

    private bool IsSwitchedOn() => Switch.Length == 0 || HomeWays.IsOn((ForceUpdateType)
        (typeof(SCVersionConfig).GetField(Switch)
            ?? throw new InvalidOperationException($"{Object.Name} names the unknown switch {Switch}")).GetValue(HomeWays.Switches)!, Switch);
}
