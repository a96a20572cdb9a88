// The tables of the game, each read once and never changed. What they hold comes with their rules.
namespace T.Db
{
    namespace Achievement { public sealed partial class Achs() : IDqData(Kind.Db_Achievement); }
    namespace Common { public sealed partial class Common() : IDqData(Kind.Db_Common); }
    namespace Guardian { public sealed partial class Guardians() : IDqData(Kind.Db_Guardian); }
    namespace Map { public sealed partial class Map() : IDqData(Kind.Db_Map); }
    namespace Master { public sealed partial class Master() : IDqData(Kind.Db_Master); }
    namespace Relic { public sealed partial class Relics() : IDqData(Kind.Db_Relic); }
    namespace Storage { public sealed partial class Storage() : IDqData(Kind.Db_Storage); }
    namespace Equipment { public sealed partial class Equipments() : IDqData(Kind.Db_Equipment); }
    namespace Story { public sealed partial class Story() : IDqData(Kind.Db_Story); }
    namespace Rebirth { public sealed partial class Rebirth() : IDqData(Kind.Db_Rebirth); }
    namespace Server { public sealed partial class Server() : IDqData(Kind.Db_Server); }
    namespace Puzzle { public sealed partial class Datas() : IDqData(Kind.Db_Puzzle); }
}
