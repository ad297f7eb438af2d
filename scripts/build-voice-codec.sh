#!/bin/sh
# Builds the codec of voice messages (AMR-WB) from Debian's source packages into one WebAssembly file.
# The result is kept in src/assets/voice/, so this is needed only to renew it. It takes the packages
# clang, lld, wasi-libc, libclang-rt-14-dev-wasm32 and dpkg-dev, and "deb-src" among apt's sources.
set -e
voice=$(realpath "$(dirname "$0")/../src/assets/voice")
work=$(mktemp -d)
trap 'rm -rf "$work"' EXIT
cd "$work"

apt-get source --download-only vo-amrwbenc opencore-amr
for archive in *.orig.tar.gz; do tar xzf "$archive"; done
encoder=$(echo vo-amrwbenc-*/)
decoder=$(echo opencore-amr-*/)
amr=${decoder}opencore/codecs_v2/audio/gsm_amr
compile="clang --target=wasm32-wasi --sysroot=/usr -O2 -DNDEBUG -w"

for file in "$encoder"wrapper.c "$encoder"common/cmnMemory.c "$encoder"amrwbenc/src/*.c; do
  $compile -I"$encoder"amrwbenc/inc -I"$encoder"common/include \
    -c "$file" -o "e-$(basename "$file" .c).o"
done

# The decoder's own makefile names its files. They are C++ that also compiles as C.
sources=$(grep -o 'DEC_SRC_DIR)/[a-z0-9_]*\.cpp' "$decoder"amrwb/Makefile.am |
  grep -v '/decoder_amr_wb.cpp' | sed "s#DEC_SRC_DIR)#$amr/amr_wb/dec/src#")
for file in "$decoder"amrwb/wrapper.cpp $sources; do
  $compile -x c -std=c99 -I"$decoder"oscl -I"$amr"/common/dec/include \
    -I"$amr"/amr_wb/dec/src -I"$amr"/amr_wb/dec/include \
    -c "$file" -o "d-$(basename "$file" .cpp).o"
done

exports=$(printf -- '-Wl,--export=%s ' \
  E_IF_init E_IF_encode E_IF_exit D_IF_init D_IF_decode D_IF_exit malloc free)
$compile -mexec-model=reactor ./*.o -o "$voice/amr-wb.wasm" $exports -Wl,--strip-all
cp "$encoder"COPYING "$voice/LICENSE"
