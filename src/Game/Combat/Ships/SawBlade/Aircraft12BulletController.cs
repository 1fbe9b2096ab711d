namespace Quorvel.Game.Combat;

/// <summary>A saw. The second gun's passes through five enemies, the lowest first; the skill's bounces round the screen.</summary>
public sealed class Aircraft12BulletController : SkillBullet
{
    public TypeBullet typeBullet;
    public float timeAlive = 5;

    private const int MostTargets = 5;
    private const float SecondsToSpinUp = 0.15f, SecondsToLeave = 1.5f, SecondsOutside = 0.15f, Margin = 0.35f, HalfOfSaw = 0.42f;

    private readonly List<EnemyCollisionBase> listEnemy = new(64);
    private Flight _flight;

    public enum TypeBullet { SecondGun, ActiveSkill }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (typeBullet == TypeBullet.ActiveSkill) contact.WipeShot();
    }

    public void BulletMove(Vector2 direction, float speed)
    {
        _flight = new Flight { Way = direction, Speed = speed };
        if (typeBullet == TypeBullet.SecondGun) GetEnemy();
    }

    protected override void Step()
    {
        if (typeBullet == TypeBullet.SecondGun) SecondBullet();
        else ActiveSkillBullet();
    }

    private void SecondBullet()
    {
        var (place, step) = (Object.Position, _flight.Speed * Time.Delta);
        _flight.Outside = View.Holds(place, HalfOfSaw) ? 0 : _flight.Outside + Time.Delta;
        if (Age > timeAlive || _flight.Outside > SecondsOutside) Despawn();
        else if (_flight.Passed >= Math.Min(MostTargets, listEnemy.Count) || _flight.Outside > 0) Object.Position += _flight.Way * step;
        else if (listEnemy[_flight.Passed] is { InPlay: true } target) Chase(target.Object.Position, step);
        else
        {
            GetEnemy();
            _flight.Passed++;
        }
    }

    private void Chase(Vector2 target, float step)
    {
        if (target != Object.Position) _flight.Way = Vector2.Normalize(target - Object.Position);
        if (Vector2.Distance(target, Object.Position) <= step) _flight.Passed++;
        Object.Position = Fu.MoveTowards(Object.Position, target, step);
    }

    private void ActiveSkillBullet()
    {
        var flown = Age - SecondsToSpinUp;
        var timeBulletActiveSkill = Shooter?.SkillSeconds ?? timeAlive;
        if (flown < 0) return;

        var place = Object.Position += _flight.Way * _flight.Speed * Time.Delta;
        if (flown > timeBulletActiveSkill + SecondsToLeave) Despawn();
        if (flown > timeBulletActiveSkill) return;

        // Always inwards: a saw that begins at an edge would else tremble there.
        if (MathF.Abs(place.X) >= ShipPieces.Right - Margin) _flight.Way.X = MathF.CopySign(_flight.Way.X, -place.X);
        if (MathF.Abs(place.Y) >= ShipPieces.Top - Margin) _flight.Way.Y = MathF.CopySign(_flight.Way.Y, -place.Y);
    }

    private void GetEnemy()
    {
        listEnemy.Clear();
        foreach (var enemy in EnemyCollisionBase.enemyCollisionBases)
        {
            if (!enemy.InPlay || enemy.IsUnbreakable || enemy.Object.Tag is BattleTags.Hazard or "Boss3_Shield" or "Boss3_Shield_Core") continue;

            var place = listEnemy.Count;
            while (place > 0 && listEnemy[place - 1].Object.Position.Y > enemy.Object.Position.Y) place--;
            listEnemy.Insert(place, enemy);
        }
    }

    private struct Flight
    {
        public Vector2 Way;
        public float Speed, Outside;
        public int Passed;
    }
}
