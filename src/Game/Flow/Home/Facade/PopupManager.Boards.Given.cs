namespace Quorvel.Game.Flow;

/// <summary>When each leaderboard was last asked for. None is ever refused.</summary>
public sealed partial class PopupManager
{
    private readonly Dictionary<Board, DateTime> _clicks = [];

    public bool canLoadWorld { get => CanLoad(Board.World); set => SetCanLoad(Board.World, value); }
    public bool canLoadLocal { get => CanLoad(Board.Local); set => SetCanLoad(Board.Local, value); }
    public bool canLoadFacebook { get => CanLoad(Board.Facebook); set => SetCanLoad(Board.Facebook, value); }
    public bool canLoadWorld2v2 { get => CanLoad(Board.World2v2); set => SetCanLoad(Board.World2v2, value); }
    public bool canLoadLocal2v2 { get => CanLoad(Board.Local2v2); set => SetCanLoad(Board.Local2v2, value); }
    public bool canLoadFacebook2v2 { get => CanLoad(Board.Facebook2v2); set => SetCanLoad(Board.Facebook2v2, value); }
    public bool canLoadWorldPVP { get => CanLoad(Board.WorldPVP); set => SetCanLoad(Board.WorldPVP, value); }
    public bool canLoadLocalPVP { get => CanLoad(Board.LocalPVP); set => SetCanLoad(Board.LocalPVP, value); }
    public bool canLoadFacebookPVP { get => CanLoad(Board.FacebookPVP); set => SetCanLoad(Board.FacebookPVP, value); }
    public bool canLoadWorldClanWar { get => CanLoad(Board.WorldClanWar); set => SetCanLoad(Board.WorldClanWar, value); }
    public bool canLoadLocalClanWar { get => CanLoad(Board.LocalClanWar); set => SetCanLoad(Board.LocalClanWar, value); }

    public bool GetAvailableClickWorld() => true;
    public bool GetAvailableClickLocal() => true;
    public bool GetAvailableClickFacebook() => true;
    public bool GetAvailableClickWorld2v2() => true;
    public bool GetAvailableClickLocal2v2() => true;
    public bool GetAvailableClickFacebook2v2() => true;
    public bool GetAvailableClickWorldPVP() => true;
    public bool GetAvailableClickLocalPVP() => true;
    public bool GetAvailableClickFacebookPVP() => true;
    public bool GetAvailableClickWorldClanWar() => true;
    public bool GetAvailableClickLocalClanWar() => true;

    public void ResetClickWorld() => ResetClick(Board.World);
    public void ResetClickLocal() => ResetClick(Board.Local);
    public void ResetClickFacebook() => ResetClick(Board.Facebook);
    public void ResetClickWorld2v2() => ResetClick(Board.World2v2);
    public void ResetClickLocal2v2() => ResetClick(Board.Local2v2);
    public void ResetClickFacebook2v2() => ResetClick(Board.Facebook2v2);
    public void ResetClickWorldPVP() => ResetClick(Board.WorldPVP);
    public void ResetClickLocalPVP() => ResetClick(Board.LocalPVP);
    public void ResetClickFacebookPVP() => ResetClick(Board.FacebookPVP);
    public void ResetClickWorldClanWar() => ResetClick(Board.WorldClanWar);
    public void ResetClickLocalClanWar() => ResetClick(Board.LocalClanWar);

    public double GetSecondsClickWorldPassed() => SecondsSince(Board.World);
    public double GetSecondsClickLocalPassed() => SecondsSince(Board.Local);
    public double GetSecondsClickFacebookPassed() => SecondsSince(Board.Facebook);
    public double GetSecondsClickWorldPassed2v2() => SecondsSince(Board.World2v2);
    public double GetSecondsClickLocalPassed2v2() => SecondsSince(Board.Local2v2);
    public double GetSecondsClickFacebookPassed2v2() => SecondsSince(Board.Facebook2v2);
    public double GetSecondsClickWorldPassedPVP() => SecondsSince(Board.WorldPVP);
    public double GetSecondsClickLocalPassedPVP() => SecondsSince(Board.LocalPVP);
    public double GetSecondsClickFacebookPassedPVP() => SecondsSince(Board.FacebookPVP);
    public double GetSecondsClickWorldPassedClanWar() => SecondsSince(Board.WorldClanWar);
    public double GetSecondsClickLocalPassedClanWar() => SecondsSince(Board.LocalClanWar);

    private bool CanLoad(Board board) => !_loaded.Contains(board);

    private void SetCanLoad(Board board, bool can) => _ = can ? _loaded.Remove(board) : _loaded.Add(board);

    private double SecondsSince(Board board) => (WallClock.Now - _clicks.GetValueOrDefault(board)).TotalSeconds;

    private void ResetClick(Board board)
    {
        _clicks[board] = WallClock.Now;
        _loaded.Add(board);
    }
}
