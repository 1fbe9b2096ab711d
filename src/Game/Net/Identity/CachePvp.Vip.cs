namespace Quorvel.Game.Net;

/// <summary>The VIP level follows from the points that purchases brought.</summary>
public static partial class CachePvp
{
    private static readonly int[] VipTargets = [1, 5, 10, 20, 50, 100, 200, 300, 500, 1000, 1500, 2000, 3000, 4000, 5000, 7000, 9000, 11000, 13000, 15000];

    private static int _myVip = -1;

    /// <summary>1 while the server's points are taken over: nobody is congratulated then.</summary>
    public static int RestoreVip { get; set; }

    public static int myVipPoint
    {
        get => AntiCheat.GetIntConverted("pvp_po_ruvoqb", "pvp_po_new_ruvoqb");
        set
        {
            AntiCheat.SetIntConverted("pvp_po_new_ruvoqb", value);
            Messages.Send(nameof(EventName.ChangeProperties.ChangeVipPoint));
            _ = myVip;
        }
    }

    /// <summary>0 to 20. A change is told once, when the level is next asked for.</summary>
    public static int myVip
    {
        get
        {
            var before = _myVip;
            _myVip = GetVipFromVipPoint(myVipPoint);
            if (before != -1 && before != _myVip && RestoreVip == 0) Messages.Send(nameof(EventName.ChangeProperties.ChangeVip));
            return _myVip;
        }
    }

    public static int GetVipFromVipPoint(int points) => VipTargets.Count(target => target <= points);
}
