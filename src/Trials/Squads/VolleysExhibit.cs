using Quorvel.Game.Kit;

namespace Quorvel.Game.Combat;

/// <summary>
/// "gallery Volleys-X6 --strip a.png --seconds 96 --moments 24 --columns 8": the fire of all ships, one after the other, on a sheet. "Volleys-X6-super" shows
/// their super attacks, "Volleys-X6-bare" the fire without ship, name and sky.
/// </summary>
public sealed class VolleysExhibit : IExhibitFamily
{
    private const float SecondsOfShip = 4, SecondsOfArrival = 1.5f, SecondsOfFirst = 0.5f, SecondsBetweenStops = 0.1f;
    private const int LevelOfBeginner = 25, LevelOfMaster = 420;

    private static readonly Vector2 Place = new(0, -5.2f);

    private Rank _rank = Rank.C;
    private bool _isSuper, _isBare;

    public bool Show(string name)
    {
        var words = name.Split('-');
        if (words[0] != "Volleys") return false;
        foreach (var word in words[1..])
        {
            if (word == "super") _isSuper = true;
            else if (word == "bare") _isBare = true;
            else if (!Enum.TryParse(word, out _rank)) return false;
        }
        Fly([.. OneShip.Types], 0);
        return true;
    }

    private void Fly(AircraftTypeEnum[] ships, int number)
    {
        var type = ships[number % ships.Length];
        Flight.Choose(Flight.OnMap(1));
        _ = BattleStage.Open(() => new SceneObject("range"), withPilot: false);
        BattleState.Begin();
        var level = (int)Maths.Lerp(LevelOfBeginner, LevelOfMaster, (_rank - Rank.C) / (float)(Rank.X6 - Rank.C));
        var ship = new OneShip(type, _rank, level).Field();
        var side = ship.playerInitScript;
        _ = side.Repeat(SecondsBetweenStops, ship.StopShootSecondWeapon);
        ship.SecondWeapon?.Object.Active = false;
        _ = side.Delay(SecondsOfArrival, () => Present(ship));
        // The first stays a little longer, so that whoever takes a picture each four seconds sees each ship at its best.
        _ = side.Delay(number == 0 ? SecondsOfShip + SecondsOfFirst : SecondsOfShip, () => Fly(ships, number + 1));
        if (!_isBare) new SceneObject("name").Add<Caption>().Text = HangarValue.AircraftNames((int)type);
    }

    private void Present(ShipModel ship)
    {
        ship.Object.Position = Place;
        if (_isSuper) ship.ShootPowerupSuperAttack();
        if (!_isBare) return;
        Scenes.Find<ChangeBackground>()!.Object.Active = false;
        foreach (var part in ship.Object.Child("parts")!.GetAll<Drawable>(alsoInactive: true)) part.Enabled = part is VolleyDress;
    }

    private sealed class Caption : Drawable
    {
        private readonly Pen _pen = new();

        public string Text = "";

        public Caption() => (SortingLayer, Order) = (SortingLayer.Top, 100);

        protected override void Draw(DrawList list) => _pen.Text(list, Text, new Vector2(0, 7.3f), 0.8f, Colour.White, TextAlign.Centre);
    }
}
