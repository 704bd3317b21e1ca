namespace Brambletown.Game; static class Seed;
